#pragma once
#include <QObject>
#include <QStringList>

namespace util {

// The requests that the application makes by itself and that the server has not answered yet. A page whose list is
// empty says so in place of "there is none": its template names the operation, `LateHint { awaits:
// "third_private/getproductcollectlist" }`.
class Missing : public QObject {
    Q_OBJECT
    Q_PROPERTY(QStringList operations READ Operations NOTIFY changed)
 public:
    static Missing& Instance();
    QStringList Operations() const { return _operations; }
    void Set(const QString& operation, bool missing);
    void Clear();  // the next account has lists of its own
    // Tries again at once, because the user wants to see the list now.
    Q_INVOKABLE void tryNow();
    int Wishes() const { return _wishes; }  // how often tryNow was called

 Q_SIGNALS:
    void changed();

 private:
    QStringList _operations;
    int _wishes = 0;
};

}  // namespace util

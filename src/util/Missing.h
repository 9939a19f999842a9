#pragma once
#include <QObject>
#include <QStringList>

namespace util {

// What the server has not answered yet, of all that the application asks for by itself. A page whose list is empty says
// so in place of "there is none": templates name the operation, `LateHint { awaits:
// "third_private/getproductcollectlist" }`.
class Missing : public QObject {
    Q_OBJECT
    Q_PROPERTY(QStringList operations READ Operations NOTIFY changed)
 public:
    static Missing& Instance();
    QStringList Operations() const { return _operations; }
    void Set(const QString& operation, bool missing);
    void Clear();  // the next account has lists of its own
    // The user wants to see it now.
    Q_INVOKABLE void tryNow();
    int Wishes() const { return _wishes; }  // how often he wanted to

 Q_SIGNALS:
    void changed();

 private:
    QStringList _operations;
    int _wishes = 0;
};

}  // namespace util

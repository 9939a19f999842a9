/*
 * Makes readable names of signal classes and uses their endings to decide which unanswered
 * dispatches are logged.
 */
#include "engine/core/Signal.h"

#include <boost/core/demangle.hpp>

namespace engine {

QString SignalBase::NameOf(const std::type_info& type) {
    return QString::fromStdString(boost::core::demangle(type.name()));
}

void SignalBase::TellUnanswered() const {
    // Gives the derived signal's class, because SignalBase has virtual functions.
    const QString name = NameOf(typeid(*this));
    if (name.endsWith(u"2Cmd") || name.endsWith(u"4Cmd")) LogOnce(QStringLiteral("no command is bound to ") + name);
}

}  // namespace engine

#pragma once
#include <gtest/gtest.h>

#include <QFile>
#include <functional>

// The most memory, in megabytes, that the program takes while it does this, beyond what it has before. Small tablets
// end a program that takes a gigabyte.
inline int MostMemory(const std::function<void()>& work) {
    const auto megabytes = [](const char* kind) {  // "VmRSS": now, "VmHWM": the most so far
        QFile file(QStringLiteral("/proc/self/status"));
        EXPECT_TRUE(file.open(QIODevice::ReadOnly));
        const QByteArray text = file.readAll();
        return text.mid(text.indexOf(kind)).simplified().split(' ')[1].toInt() / 1024;
    };
    QFile forget(QStringLiteral("/proc/self/clear_refs"));
    EXPECT_TRUE(forget.open(QIODevice::WriteOnly) && forget.write("5") == 1);  // "VmHWM" begins anew
    forget.close();
    const int before = megabytes("VmRSS");
    work();
    if (qEnvironmentVariableIsSet("ASAN_OPTIONS")) return 0;  // sanitizers take memory of their own
    return megabytes("VmHWM") - before;
}

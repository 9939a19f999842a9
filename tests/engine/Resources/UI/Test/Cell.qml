import QtQuick

Item { height: 120 }

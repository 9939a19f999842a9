import QtQuick

// Stands for the page of a stone: cells open it only where there is one.
Item {}

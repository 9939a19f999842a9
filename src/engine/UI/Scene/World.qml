import QtQuick3D

Node {}

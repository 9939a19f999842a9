import QtQuick3D

Model {}

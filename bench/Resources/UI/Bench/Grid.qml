import QtQuick
import Stone

RecyclingGrid { width: 1952; height: 1536 }

import QtQuick
import Stone

// A line drawing of the way in which boards are laid.
LineIcon {
    property string name
    readonly property var drawings: ({
        single: "M6 6H38V38H6Z M13 28C18 28 18 22 22 22S27 20 31 15",
        tiling: "M6 6H38V38H6Z M22 6V38M6 22H38",
        disorder: "M6 6H38V38H6Z M22 6V38M6 22H38 M11 17L17 11M27 11L33 17M11 27L17 33M33 27L27 33",
        fourPiece: "M6 6H38V38H6Z M22 6V38M6 22H38 M22 14L30 22L22 30L14 22Z",
        crissCross: "M6 6H38V22H6Z M22 6V22 M6 22V38H38V22 M14 22V38M30 22V38",
        crossStitch: "M6 6H38V38H6Z M6 16.7H38M6 27.3H38M16.7 6V38M27.3 6V38",
        seamLess: "M6 14V6H14M30 6H38V14M38 30V38H30M14 38H6V30 M13 26C18 26 18 22 22 22S27 20 31 17",
        whole: "M6 6H38V38H6Z M13 20V13H20M31 24V31H24",
        halves: "M6 6H38V38H6Z M22 6V38 M12 28C12 22 17 22 17 15M32 28C32 22 27 22 27 15",
        thirds: "M6 6H38V38H6Z M16.7 6V38M27.3 6V38",
        smooth: "M6 6H38V38H6Z M13 25L25 13M20 31L31 20",
        litchi: "M6 6H38V38H6Z M14 14h.1M22 14h.1M30 14h.1M18 22h.1M26 22h.1M14 30h.1M22 30h.1M30 30h.1"
    })
    path: drawings[name] ?? ""
}

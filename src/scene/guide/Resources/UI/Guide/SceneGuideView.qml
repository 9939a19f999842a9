import QtQuick
import Stone

SceneGuideBase {
    anchors.fill: parent

    GuideMask {
        objectName: "GuideMask"
        anchors.fill: parent

        GuideStep {
            step: 1; target: "SceneDownloadedNewView/ProductScrollView/Viewport/Content/1/0/Info/DownloadBtn"
            title: "从这个场景开始"; hint: "点“下载”，把它存到设备上"
        }
        GuideStep {
            step: 2; touch: false; target: "SceneDownloadedNewView/ProductScrollView/Viewport/Content/1/0/Slider_download"
            title: "正在下载"; hint: "稍等片刻，下载好就能进去设计"
        }
        GuideStep {
            step: 3; target: "SceneDownloadedNewView/ProductScrollView/Viewport/Content/1/0/RawImage"
            title: "下载好了"; hint: "点一下图片，走进场景"
        }
        GuideStep {
            step: 4; side: "left"; target: "Scene3dHomeView/Right/Rect/Btn_RightPopUp"
            title: "石材都在这里"; hint: "点一下，打开石材库"
        }
        GuideStep {
            step: 6; side: "left"; target: "Scene3dHomeView/Right/Rect/ViewParent"
            title: "挑一块石材"; hint: "按住它，拖到背景墙上再松手"
        }
        GuideStep {
            step: 7; side: "inside"; target: "Scene3dHomeView/HotParent"
            title: "拖到背景墙上"; hint: "松手，石材就铺好了"
        }
        GuideStep {
            step: 9; side: "above"; target: "Scene3dHomeView/Bottom/Toggle_FourPiece"
            title: "换一种铺法"; hint: "点“四拼”，看纹理对称起来"
        }
        GuideStep {
            step: 14; target: "Scene3dHomeView/Left/Top_Layout/Tog_Piece"
            title: "让纹理连成一幅画"; hint: "点“对花”"
        }
        GuideStep {
            step: 15; side: "left"; target: "Scene3dHomeView/Right/Rect/ViewParent"
            title: "挑一块大板"; hint: "按住它，往左边拖"
        }
        GuideStep {
            step: 16; side: "above"; target: "MultiPieceView/Bg/Canvas/Pieces"
            title: "拖到这里"; hint: "松手，石材就左右对称了"
        }
        GuideStep {
            step: 17; side: "below"; target: "MultiPieceView/Bg/PieceTypeGroup/Four"
            title: "再拼大一些"; hint: "点“四拼”，上下也对称起来"
        }
        GuideStep {
            step: 18; side: "above"; target: "MultiPieceView/Bg/Buttons/Button_ApplySingle"
            title: "放进房间里看看"; hint: "点“单片应用”"
        }
        GuideStep {
            step: 19; side: "inside"; target: "Scene3dHomeView/HotParent"
            title: "铺到墙面或地面上"; hint: "点一下要铺的地方"
        }
        GuideStep {
            step: 20; target: "Scene3dHomeView/Left/Top_Layout/Tog_Pave"
            title: "石材还能拼成图案"; hint: "点“水刀”，看看有哪些方案"
        }
        GuideStep {
            step: 22; target: "PaveListView/Main/Scroll View/Viewport/Content/1/Btn_download"
            title: "挑一个方案"; hint: "点一下，把它下载到设备上"
        }
        GuideStep {
            step: 23; target: "PaveListView/Main/Scroll View/Viewport/Content/1/Btn_Img"
            title: "下载好了"; hint: "点图片，换上自己的石材"
        }
        GuideStep {
            step: 24; side: "left"; target: "Scene3dHomeView/Right/Rect/ViewParent"
            title: "给图案换石材"; hint: "挑一块，拖到左边的格子里"
        }
        GuideStep {
            step: 25; side: Theme.wide ? "left" : "above"; target: "PaveProcessView/Bg/Content/ProductScrollView"
            title: "每一格是图案的一部分"; hint: "在要更换的那一格上松手"
        }
        GuideStep {
            step: 26; side: "above"; target: "PaveProcessView/Bg/Bottom/Button_Apply"
            title: "放进房间里看看"; hint: "点“应用”"
        }
        GuideStep {
            step: 27; side: "inside"; target: "Scene3dHomeView/HotParent"
            title: "铺到地面或墙面上"; hint: "点一下要铺的地方"
        }
        GuideStep {
            step: 28; side: "left"; target: "Scene3dHomeView/Right/Rect/Fold/Btn_ApplyProduct"
            title: "用了哪些石材？"; hint: "点“应用品种”，逐块标出来"
        }
        GuideStep {
            step: 29; side: "inside"; target: "Scene3dHomeView/HotParent"
            title: "认识一块石材"; hint: "点房间里的标记，看它的介绍"
        }
        GuideStep {
            step: 30; side: "foot"; target: "StoneSmallDetailView/Frame"
            title: "这块石材的资料"; hint: "规格、产地和供应商都在这里，看完点右上角的叉"
        }
        GuideStep {
            step: 31; target: "Scene3dHomeView/Left/Bottom_Layout/Btn_Share"
            title: "发给客户看看"; hint: "点“分享”，把设计发出去"
        }
        GuideStep {
            step: 32; side: "foot"; width: 500; target: "MineShareInfoView"  // beside the form
            title: "让客户找到您"; hint: "填好企业和联系人，它们会出现在分享里"
        }
        GuideStep {
            step: 33; skips: false; target: "ShareView/Content/Infomation/QRcode"
            title: "您已经学会了"; hint: "客户扫码就能看到。现在，设计自己的房间吧"
            Item {
                objectName: "BuleAni"
                width: parent.width; height: 112
                UIButton { objectName: "LeanMore"; y: 24; width: 196; text: "更多场景" }
                UIButton { objectName: "LeanOver"; x: 212; y: 24; width: 196; kind: "main"; text: "开始设计" }
            }
        }
    }
}

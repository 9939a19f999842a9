MineCloudView { whole: true }

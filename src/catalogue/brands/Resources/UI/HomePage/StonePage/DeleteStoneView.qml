import Stone

DownloadStoneView { deletes: true }

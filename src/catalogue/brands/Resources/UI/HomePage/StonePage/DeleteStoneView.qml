import Stone

DownloadStone { deletes: true }

import Stone

DownloadPage { deletes: true }

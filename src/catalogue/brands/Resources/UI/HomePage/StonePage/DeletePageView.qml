import Stone

DownloadPageView { deletes: true }

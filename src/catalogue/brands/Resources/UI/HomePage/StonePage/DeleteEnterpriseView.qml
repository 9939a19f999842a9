import Stone

DownloadEnterprise { deletes: true }

import Stone

DownloadEnterpriseView { deletes: true }

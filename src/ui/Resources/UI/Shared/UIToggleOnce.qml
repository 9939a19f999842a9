import Stone

UIFadeButton { before: 0.3; after: 0 }

const en = {
  shareCard: "Share",
  saveImage: "Save",
  showMyName: "Show my name",
  shareJoin: "Join Zevivu",
  highlightSavedToPhotos: "Saved to Photos",
  shareImagePhotosDenied: "Allow Zevivu to add photos in Settings, then try again.",
  shareImageSaveFailed: "Couldn't save the image. Try again.",
  shareImageDownloaded: "The image is in your downloads",
  shareCopyText: "Copy the text",
  shareSleepMessage: "I scored {{value0}}/100 on Zevivu last night — {{value1}} of sleep. Sleep more, live better.",
  shxShareSleepMessage: "I slept {{value0}} last night, tracked with Zevivu.",
} as const;

export default en;

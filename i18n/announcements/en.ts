const en = {
  announcements: "Announcements",
  announcementsUnread: "{{value0}} unread",
  announcementEvents: "Events",
  announcementUpdates: "Product updates",
  announcementUpdatesEmpty: "No updates yet.",
  announcementNew: "New",
  announcementNotFound: "This announcement is no longer available.",
  annxSubtitle: "Events and what's new",
  annxImportant: "Important",
  annxStarts: "Starts {{value0}}",
  annxView: "View",
} as const;

export default en;

// Only Android starts the app's code when an alarm rings.
export {};

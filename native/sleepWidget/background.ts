// Only Android starts the app's code to draw a widget.
export {};

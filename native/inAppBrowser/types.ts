/** Shows a web page without leaving the app; where no browser can be opened, nothing happens. */
export type OpenInAppBrowser = (address: string) => void;

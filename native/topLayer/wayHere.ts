/** On phones the way back is the router's alone, which forgets closed screens by itself. */
export function forgetWayHere(): void {}

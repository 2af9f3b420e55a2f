import { Component, type ReactNode } from "react";
import { Text } from "react-native";

type Props = { children: ReactNode };

/** One broken section leaves the rest of the page to look at. */
export class SectionBoundary extends Component<Props, { failure?: Error }> {
  state: { failure?: Error } = {};

  static getDerivedStateFromError(failure: Error) {
    return { failure };
  }

  render() {
    const { failure } = this.state;
    return failure ? <Text style={{ color: "#C2557A" }}>{String(failure)}</Text> : this.props.children;
  }
}

/** A Babel plugin. Metro bundles an `import()` for a phone; Jest would hand it to Node. */
module.exports = ({ template }) => ({
  visitor: {
    CallExpression(call) {
      if (!call.get("callee").isImport()) return;
      call.replaceWith(template.expression.ast`Promise.resolve().then(() => require(${call.node.arguments[0]}))`);
    },
  },
});

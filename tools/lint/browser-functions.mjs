import compatibility from '@mdn/browser-compat-data' with { type: 'json' };
import browserslist from 'browserslist';

const { api } = compatibility;

/** The oldest version of each browser that the project names. */
const oldest = new Map();
for (const browser of browserslist(undefined, { path: import.meta.dirname })) {
  const [name, version] = browser.replace('ios_saf', 'safari_ios').split(' ');
  oldest.set(name, Math.min(oldest.get(name) ?? Infinity, parseFloat(version)));
}

const browsersWithout = ({ __compat: { support } }) =>
  [...oldest].flatMap(([name, version]) => {
    const isThere = [support[name]]
      .flat()
      .some((since) => !since.flags && parseFloat(since.version_added) <= version);
    return isThere ? [] : `${name} ${version}`;
  });

/** Reports calls of functions that the oldest browsers don't have. `call?.()` asks first, and is fine. */
export const browserFunctions = {
  meta: {
    type: 'problem',
    schema: [],
    messages: { missing: '{{name}} is missing in {{browsers}}' },
  },
  create(context) {
    const { program, getSymbolAtLocation, getTypeAtLocation } = context.sourceCode.parserServices;

    /** The kinds of objects that may have the function. */
    function ownersOf({ type, object }, declaration) {
      if (type === 'Identifier') return ['Window'];
      return [getTypeAtLocation(object).symbol?.name, declaration.parent.name?.text, object.name];
    }

    function check({ callee, optional }) {
      const id = callee.property ?? callee;
      const [declaration] = getSymbolAtLocation(id)?.declarations ?? [];
      if (optional || !declaration) return;
      if (!program.isSourceFileDefaultLibrary(declaration.getSourceFile())) return;

      for (const owner of ownersOf(callee, declaration)) {
        const feature = api[owner]?.[id.name] ?? api[owner]?.[`${id.name}_static`];
        // Objects of a newer kind come only from browsers that know it.
        if (!feature?.__compat || browsersWithout(api[owner]).length) continue;
        const browsers = browsersWithout(feature).join(', ');
        const data = { name: `${owner}.${id.name}`, browsers };
        if (browsers) context.report({ node: id, messageId: 'missing', data });
        return;
      }
    }
    return { CallExpression: check };
  },
};

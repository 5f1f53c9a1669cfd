import fastifyStatic from '@fastify/static';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { pipeline, Readable } from 'node:stream';
import { constants, createBrotliCompress, createGzip } from 'node:zlib';
import type { Context } from './context';

/** Files whose name changes with their content. */
const hashedName = /-[A-Z0-9]{8}\.\w+$/;
const textType = /^(text\/|image\/svg|application\/(javascript|json|xml|manifest))/;

/** The built app and the archives that it downloads on a device. */
export async function site(server: FastifyInstance, { options }: Context) {
  server.addHook('onSend', compress);

  await server.register(fastifyStatic, {
    root: options.archivesDir,
    prefix: '/app/',
    decorateReply: false,
    index: false,
  });
  await server.register(fastifyStatic, {
    root: options.siteDir,
    cacheControl: false,
    setHeaders: (response, path) =>
      response.setHeader(
        'Cache-Control',
        hashedName.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache',
      ),
  });

  // The app's own addresses ("/home") have no file: the page finds out what to show.
  server.setNotFoundHandler((request, reply) => {
    const [path] = request.url.split('?');
    const asksForPage = request.method === 'GET' && request.headers.accept?.includes('text/html');
    const namesFile = /\.\w+$|^\/assets\//.test(path);
    if (asksForPage && !namesFile) return reply.sendFile('index.html');
    return reply.code(404).send({ error: 'Not found' });
  });
}

/** Text goes out compressed, so that the sizes seen in the browser are those of a real server. */
async function compress(request: FastifyRequest, reply: FastifyReply, payload: unknown) {
  const accepted = request.headers['accept-encoding'] ?? '';
  const encoding = ['br', 'gzip'].find((name) => accepted.includes(name));
  const isWhole = reply.statusCode === 200 && request.method === 'GET';
  const isText = textType.test(String(reply.getHeader('content-type')));
  if (!encoding || !isWhole || !isText || !(payload instanceof Readable)) return payload;

  const compressor =
    encoding === 'br'
      ? createBrotliCompress({ params: { [constants.BROTLI_PARAM_QUALITY]: 5 } })
      : createGzip();
  reply.removeHeader('content-length');
  reply.removeHeader('accept-ranges');
  reply.header('content-encoding', encoding).header('vary', 'Accept-Encoding');
  // A browser that goes away ends both streams: nothing is left to report.
  return pipeline(payload, compressor, () => undefined);
}

/** Adds the adapter "memory" to the global `PouchDB`; exports nothing. */
declare module 'pouchdb/dist/pouchdb.memory.js';

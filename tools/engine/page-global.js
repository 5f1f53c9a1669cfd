// Stands in for the engine where a package imports it: the page has loaded it already.
export default window.Phaser;

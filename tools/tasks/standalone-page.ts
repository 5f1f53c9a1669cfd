import { engineOf } from './task-folder';

/** A page that runs a task by itself, without the app: its entry object starts from the task's own configuration. */
export const standalonePage = (key: string) => `<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover" />
    <title>${key}</title>
    <link rel="icon" href="data:," />
    <link rel="stylesheet" href="../../task-loader.css" />
  </head>
  <body oncontextmenu="return false">
    <div id="taskContainer" class="taskContainer regularContainer"></div>
    <script src="../../${engineOf(key)}.min.js"></script>
    <script src="js/Task.min.js"></script>
    <script>
      // Text in a canvas is drawn once: its font must be there before.
      const fonts = [400, 700, 900].map((weight) => document.fonts.load(weight + ' 17px Lato'));
      Promise.allSettled(fonts).then(() => {
        ${key}.initTask();
        ${key}.startTask();
      });
    </script>
  </body>
</html>
`;

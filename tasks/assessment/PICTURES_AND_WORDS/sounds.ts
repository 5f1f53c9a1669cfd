/*
 * Says how each sound is made: an effect for right and wrong, and for the six spoken words the
 * text to say in English and Spanish.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

export default {
  soundCorrect: { effect: 'right' },
  soundFail: { effect: 'wrong' },
  soundTurtle: { spoken: { en_US: 'turtle', es_ES: 'tortuga' } },
  soundViolin: { spoken: { en_US: 'violin', es_ES: 'violín' } },
  soundArmchair: { spoken: { en_US: 'armchair', es_ES: 'sillón' } },
  soundTomato: { spoken: { en_US: 'tomato', es_ES: 'tomate' } },
  soundCamel: { spoken: { en_US: 'camel', es_ES: 'camello' } },
  soundWindow: { spoken: { en_US: 'window', es_ES: 'ventana' } },
} satisfies Sounds;

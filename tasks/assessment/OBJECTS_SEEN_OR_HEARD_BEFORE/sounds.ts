/*
 * Lists the sounds of the test: an effect for right and wrong answers, and the spoken words in
 * English and Spanish.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

/**
 * Backpack, giraffe and spider come only as pictures and have no word; an object newly spoken in
 * the items needs its entry here.
 */
export default {
  soundCorrect: { effect: 'right' },
  soundFail: { effect: 'wrong' },
  soundGuitar: { spoken: { en_US: 'guitar', es_ES: 'guitarra' } },
  soundPizza: { spoken: { en_US: 'pizza', es_ES: 'pizza' } },
  soundTelescope: { spoken: { en_US: 'telescope', es_ES: 'telescopio' } },
  soundHamburger: { spoken: { en_US: 'hamburger', es_ES: 'hamburguesa' } },
  soundTrumpet: { spoken: { en_US: 'trumpet', es_ES: 'trompeta' } },
  soundBathtub: { spoken: { en_US: 'bathtub', es_ES: 'bañera' } },
  soundCastle: { spoken: { en_US: 'castle', es_ES: 'castillo' } },
  soundCrocodile: { spoken: { en_US: 'crocodile', es_ES: 'cocodrilo' } },
  soundDolphin: { spoken: { en_US: 'dolphin', es_ES: 'delfín' } },
  soundMicrophone: { spoken: { en_US: 'microphone', es_ES: 'micrófono' } },
  soundVolcano: { spoken: { en_US: 'volcano', es_ES: 'volcán' } },
} satisfies Sounds;

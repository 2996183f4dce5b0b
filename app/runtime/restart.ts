import { ask } from "./messages";
import * as system from "./systemTexts";
import type { Wording } from "./texts";

/** Starts the app anew. The shell knows how. */
export const restart = { app: async () => {} };

export const offerRestart = async (text: Wording) => (await ask(text, { title: system.restart })) && restart.app();

/** What the system says where a file of the app did not come and another try was no use. */
export const needsRestart: Wording = [
  "Uygulamanın bir bölümü indirilemedi. Yeniden başlatmak yardımcı olabilir.",
  "Part of the app could not be downloaded. Restarting it may help.",
];

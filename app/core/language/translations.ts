/*
 * Connects ngx-translate to the app's text files: TextLoader fetches the table of a language, and
 * MessageCompiler makes each entry a function of its values. Both report failures to the cloud
 * log, but a failed load is also passed on, while a text that can't be filled in is shown raw.
 */
import { inject, Injectable, Provider } from '@angular/core';
import {
  InterpolatableTranslationObject,
  InterpolateFunction,
  provideTranslateCompiler,
  provideTranslateLoader,
  provideTranslateService,
  TranslateCompiler,
  TranslateLoader,
  TranslationObject,
} from '@ngx-translate/core';
import { catchError, defer, Observable, retry } from 'rxjs';
import { CloudLogService } from '../cloud-log.service';
import { fetchOwnFile } from '../own-file';
import { compileMessage, MessageValues } from './message-format';

const answerLimitMs = 10_000;

/** Texts of the app by key, in flat files, one for each language. */
export function provideTranslations(): Provider[] {
  return provideTranslateService({
    loader: provideTranslateLoader(TextLoader),
    compiler: provideTranslateCompiler(MessageCompiler),
  });
}

@Injectable()
export class TextLoader extends TranslateLoader {
  private readonly cloudLog = inject(CloudLogService);

  override getTranslation(language: string): Observable<TranslationObject> {
    // defer calls loadTexts anew for each retry; a promise made once would only repeat its first
    // failure. Four attempts of up to 10 s and three pauses of 1 s add up to about 43 s.
    return defer(() => loadTexts(language)).pipe(
      retry({ count: 3, delay: 1000 }),
      catchError((error: unknown) => {
        this.cloudLog.logError(`The texts for "${language}" could not be loaded: ${error}`);
        throw error;
      }),
    );
  }
}

async function loadTexts(language: string): Promise<TranslationObject> {
  const inTime = AbortSignal.timeout(answerLimitMs);
  const file = await fetchOwnFile(`assets/i18n/${language}.json`, inTime);
  return file.json();
}

@Injectable()
export class MessageCompiler extends TranslateCompiler {
  private readonly cloudLog = inject(CloudLogService);

  override compile(text: string, language: string): InterpolateFunction {
    const format = compileMessage(text, language);
    // Kept for each compiled text, so one that fails at every drawing is logged once.
    let hasFailed = false;
    return (values?: MessageValues) => {
      try {
        return format(values);
      } catch (error) {
        // Thrown on, it would break off the drawing of the whole screen.
        if (!hasFailed) this.cloudLog.logError(`"${text}" can't be filled in: ${error}`);
        hasFailed = true;
        return text;
      }
    };
  }

  override compileTranslations(
    texts: TranslationObject,
    language: string,
  ): InterpolatableTranslationObject {
    // Expects a flat table, since String() would flatten a nested object to "[object Object]".
    return Object.fromEntries(
      Object.entries(texts).map(([key, text]) => [key, this.compile(String(text), language)]),
    );
  }
}

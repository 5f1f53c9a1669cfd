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
import { catchError, defer, Observable, of, retry } from 'rxjs';
import { CloudLogService } from '../cloud-log.service';
import { compileMessage, MessageValues } from './message-format';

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
    return defer(() => loadTexts(language)).pipe(
      retry({ count: 3, delay: 1000 }),
      catchError((error: unknown) => {
        // The screens show keys, then, and still work.
        console.error(`The texts for "${language}" could not be loaded`, error);
        this.cloudLog.logError(`The texts for "${language}" could not be loaded: ${error}`);
        return of({});
      }),
    );
  }
}

async function loadTexts(language: string): Promise<TranslationObject> {
  const response = await fetch(`assets/i18n/${language}.json`);
  if (!response.ok) throw new Error(`The server answered with status ${response.status}`);
  return response.json();
}

@Injectable()
export class MessageCompiler extends TranslateCompiler {
  private readonly cloudLog = inject(CloudLogService);

  override compile(text: string, language: string): InterpolateFunction {
    const format = compileMessage(text, language);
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
    return Object.fromEntries(
      Object.entries(texts).map(([key, text]) => [key, this.compile(String(text), language)]),
    );
  }
}

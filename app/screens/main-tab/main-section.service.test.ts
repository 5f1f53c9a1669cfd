import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { RemoteConfigService } from '../../core/remote-config.service';
import { DataService } from '../../data/data.service';
import { EngineService } from '../../data/engine.service';
import { HalvernService } from '../../data/halvern.service';
import { LocalDatabaseService } from '../../data/local-database.service';
import { UserSessionService } from '../../data/user-session.service';
import { YesNoQuestion } from '../../core/records/yes-no-question';
import { MainSectionService } from './main-section.service';

function startWith({ isAskedFor = true, server = '', device = '' }) {
  const storeQuestion = vi.fn();
  const saveBusinessQuestions = vi.fn();
  const getBusinessQuestionsWithKeys = vi.fn(async ([key]: string[]) => {
    const question = new YesNoQuestion(key, 'u1');
    question.selectedOptionKey = server || undefined;
    return [question];
  });
  const dataService = {
    hasUserAnsweredBusinessQuestion1: false,
    getBusinessQuestionsWithKeys,
    getQuestionAnswerForKey: () => device || undefined,
    storeQuestion,
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: DataService, useValue: dataService },
      { provide: EngineService, useValue: { saveBusinessQuestions } },
      { provide: HalvernService, useValue: {} },
      { provide: LocalDatabaseService, useValue: {} },
      { provide: UserSessionService, useValue: {} },
      { provide: RemoteConfigService, useValue: { shouldAskBusinessQuestion1: isAskedFor } },
    ],
  });
  const service = TestBed.inject(MainSectionService);
  return { service, saveBusinessQuestions, getBusinessQuestionsWithKeys, storeQuestion };
}

it.each([
  { server: '', device: '', asks: true, sends: 0 },
  { server: '', device: 'YES', asks: false, sends: 1 },
  { server: 'NO', device: '', asks: false, sends: 0 },
  { server: 'NO', device: 'YES', asks: false, sends: 0 },
])('server "$server", device "$device": asks $asks', async ({ server, device, asks, sends }) => {
  const { service, saveBusinessQuestions } = startWith({ server, device });
  expect(await service.shouldAskBusinessQuestions()).toBe(asks);
  expect(saveBusinessQuestions).toHaveBeenCalledTimes(sends);
});

it('requests nothing while the question is turned off', async () => {
  const { service, getBusinessQuestionsWithKeys } = startWith({ isAskedFor: false });
  expect(await service.shouldAskBusinessQuestions()).toBe(false);
  expect(getBusinessQuestionsWithKeys).not.toHaveBeenCalled();
});

it('keeps an answer only to a question that was asked, and only one of its options', async () => {
  const { service, storeQuestion } = startWith({});
  const questionKey = MainSectionService.businessQuestion1Key;
  service.setAnswerForBusinessQuestion({ questionKey, selectedOptionKey: 'YES' });
  await service.shouldAskBusinessQuestions();
  service.setAnswerForBusinessQuestion({ questionKey, selectedOptionKey: 'MAYBE' });
  expect(storeQuestion).not.toHaveBeenCalled();

  service.setAnswerForBusinessQuestion({ questionKey, selectedOptionKey: 'NO' });
  expect(storeQuestion).toHaveBeenCalledTimes(1);
});

import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { expect, it, vi } from 'vitest';
import { RemoteConfigService } from '../../core/remote-config.service';
import { DataService } from '../../data/data.service';
import { EngineService } from '../../data/engine.service';
import { errorRecord } from '../../data/http/error-record';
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

it.each([
  { screen: '/gym?showTasks=true', status: 401, signsOut: true },
  { screen: '/gym', status: 503, signsOut: false },
  { screen: '/training-task/SNAKE', status: 401, signsOut: false }, // A run must not end with it.
])('$status at $screen signs out: $signsOut', async ({ screen, status, signsOut }) => {
  const closeForgottenSession = vi.fn();
  startWith({});
  const getNonPersonalUserDetails = vi.fn().mockRejectedValue(errorRecord(status, ''));
  Object.assign(TestBed.inject(HalvernService), { getNonPersonalUserDetails });
  Object.assign(TestBed.inject(UserSessionService), { userId: '7', closeForgottenSession });
  vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue(screen);

  expect(await TestBed.inject(MainSectionService).updateUserData()).toBeUndefined();
  expect(closeForgottenSession).toHaveBeenCalledTimes(Number(signsOut));
});

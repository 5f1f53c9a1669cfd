/** A task has something to say: the host shows it and calls back once the user has closed it. */
export class ShowModalEvent {
  constructor(
    readonly title: string,
    readonly body: string,
    readonly buttonTitle: string | undefined,
    readonly callbackFunction: () => void,
  ) {}
}

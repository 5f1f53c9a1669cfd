/** A question with fixed answers that the app asks its user. */
export class YesNoQuestion {
  selectedOptionKey?: string;

  constructor(
    readonly key: string,
    readonly userId: string,
    readonly groupKey = 'none',
    readonly isOptional = false,
    readonly optionKeys: readonly string[] = ['NO', 'YES'],
  ) {}

  get hasBeenAnswered(): boolean {
    return this.selectedOptionKey !== undefined && this.optionKeys.includes(this.selectedOptionKey);
  }
}

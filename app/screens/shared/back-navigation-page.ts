import { Directive, OnInit, inject } from '@angular/core';
import { ActivatedRoute, Params } from '@angular/router';

/** Query values that tell the screen about to open where its back button leads. */
export function backNavigation(path: string, values?: Params): Params {
  return {
    backButtonPath: path,
    ...(values && { backButtonQueryParams: encodeURI(JSON.stringify(values)) }),
  };
}

/** Base of screens that another screen opens and that lead back to it. */
@Directive()
export abstract class BackNavigationPage implements OnInit {
  backButtonPath: string | undefined;
  backButtonQueryParams: Params | undefined;
  canGoBack = false;

  protected readonly route = inject(ActivatedRoute);

  ngOnInit(): void {
    this._processQueryParams();
  }

  private _processQueryParams(): void {
    const { backButtonPath, backButtonQueryParams } = this.route.snapshot.queryParams;
    this.backButtonPath = typeof backButtonPath === 'string' ? `/${backButtonPath}` : undefined;
    this.canGoBack = this.backButtonPath !== undefined;
    this.backButtonQueryParams = readValues(backButtonQueryParams) ?? this.backButtonQueryParams;
  }
}

function readValues(text: unknown): Params | undefined {
  if (typeof text !== 'string') return undefined;
  try {
    const values: unknown = JSON.parse(decodeURI(text));
    return typeof values === 'object' && values !== null ? values : undefined;
  } catch {
    // An address can be typed by hand; the way back then has no values.
    return undefined;
  }
}

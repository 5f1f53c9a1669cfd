import { Component } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';

@Component({ selector: 'qrv-app-root', template: 'Mindyard' })
class AppRoot {}

bootstrapApplication(AppRoot).catch((error: unknown) => console.error(error));

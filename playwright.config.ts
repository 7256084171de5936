/*
 * Has the tests run in parallel on phone-sized touch pages, with Chinese locale and Shanghai time,
 * and without retries, so a test that fails once has failed.
 */
import { defineConfig } from '@playwright/test'
import { browser } from './tests/browser'

/**
 * Where `CI` is set to anything but an empty string, a left-over `test.only` fails the run.
 */
export default defineConfig({
  testDir: 'tests',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  retries: 0,
  workers: '75%',
  timeout: 60_000,
  expect: { timeout: 15_000 },
  reporter: [['list'], ['./tests/reporter.ts']],
  use: {
    viewport: { width: 375, height: 812 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
    contextOptions: { reducedMotion: 'reduce' },
    userAgent:
      'Mozilla/5.0 (Linux; Android 13; Phone) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/120.0.0.0 Mobile Safari/537.36',
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    screenshot: 'only-on-failure',
    launchOptions: browser(),
  },
})

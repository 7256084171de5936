import type { FullConfig, FullResult, Reporter, Suite, TestCase } from '@playwright/test/reporter'

/** Ends the output with one plain line for machines that read it: "12 passed, 0 failed". */
export default class ClosingLine implements Reporter {
  private tests: TestCase[] = []
  private hasFailed = false

  printsToStdio() {
    return true
  }
  onBegin(_config: FullConfig, suite: Suite) {
    this.tests = suite.allTests()
  }
  onEnd(result: FullResult) {
    this.hasFailed = result.status !== 'passed'
  }
  /** Comes after all that other reporters print at the end. */
  async onExit() {
    const count = (outcome: string) => this.tests.filter(test => test.outcome() === outcome).length
    // A run can fail without a failed test, when one can't even be loaded.
    const failed = Math.max(count('unexpected'), this.hasFailed ? 1 : 0)
    console.log(`\n${count('expected')} passed, ${failed} failed`)
  }
}

/** Prints the number of trials and up to 20 faults. Any fault makes the command fail. */
export function report(tried: string, faults: readonly string[]): void {
  console.log(`${tried}: ${faults.length === 0 ? 'nothing broke' : `${faults.length} FAULTS`}`);
  for (const fault of faults.slice(0, 20)) console.log(`  ${fault}`);
  if (faults.length > 0) process.exitCode = 1;
}

/** Answers for a game without leader boards: nobody's place is remembered. */
export class Table {}

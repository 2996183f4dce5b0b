/*
 * Defines the document pages through its imports, then adds those that the three protected
 * documents share.
 */
import { bonusLetter, payslip, salaryLetter } from "./documents";
import "./letterPages";
import "./payslipPages";
import "./performancePages";
import { protectedPages } from "./protectedPages";

for (const document of [payslip, salaryLetter, bonusLetter]) protectedPages(document);

import { bonusLetter, payslip, salaryLetter } from "./documents";
import "./letterPages";
import "./payslipPages";
import { protectedPages } from "./protectedPages";
import "./workLetterPage";

for (const document of [payslip, salaryLetter, bonusLetter]) protectedPages(document);

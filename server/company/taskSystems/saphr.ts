import { dayText } from "../../../model/dates";
import type { Pair } from "../../runtime/action";
import { days, hours, liras, same } from "../words";
import { approveOrReject, type KindOfRequest, note, type System } from "./system";

/** People ask for leave on the app's own pages, so each request has its own reason, and none is made up here. */
const leave = (title: Pair, amount: KindOfRequest["amount"]): KindOfRequest => ({
  title,
  amount,
  amountLabel: ["Süre", "Length"],
  startLabel: ["İzin başlangıcı", "First day of leave"],
  actions: approveOrReject(),
});

/** Human resources. */
export const SapHR: System = {
  kinds: {
    leave: leave(["Yıllık izin talebi", "Annual leave request"], days),
    unpaidLeave: leave(["Ücretsiz izin talebi", "Unpaid leave request"], days),
    hoursOff: leave(["Saatlik izin talebi", "Request for hours off"], hours),
    /** Managers ask for rewards on the app's own pages. */
    reward: {
      title: ["Anlık ödül", "Instant reward"],
      amount: liras,
      amountLabel: ["Ödül", "Reward"],
      startLabel: ["Teslim tarihi", "Delivery date"],
      actions: approveOrReject(),
    },
    overtime: {
      title: ["Fazla mesai talebi", "Overtime request"],
      amount: hours,
      amountLabel: ["Toplam süre", "Total time"],
      startLabel: ["Çalışma günü", "Day of work"],
      demo: {
        reason: ["Ay sonu sayımının tamamlanması gerekiyor.", "The month-end stock count has to be finished."],
        amounts: [2, 4],
        rejection: ["Sayım gündüz vardiyasında bitirilebilir.", "The count can be finished in the day shift."],
      },
      table: ({ StartDate, Amount }) => ({
        title: ["Çalışma saatleri", "Working hours"],
        columns: [
          ["Tarih", "Date"],
          ["Saat", "Time"],
          ["Süre", "Length"],
        ],
        rows: [[same(dayText(StartDate)), same(`18:00 - ${18 + Amount}:00`), hours(Amount)]],
      }),
      actions: approveOrReject(),
    },
    advance: {
      title: ["Maaş avansı talebi", "Salary advance request"],
      amount: liras,
      amountLabel: ["Tutar", "Amount"],
      startLabel: ["Ödeme günü", "Day of payment"],
      demo: {
        reason: [
          "Ev taşıma masraflarım için avans rica ediyorum.",
          "I ask for an advance for the cost of moving house.",
        ],
        amounts: [5000, 20000],
        rejection: ["Önceki avansın geri ödemesi sürüyor.", "The last advance is still being paid back."],
      },
      documents: [["Avans talep formu", "Advance request form"]],
      papers: [["Kira sözleşmesi (İK arşivinde)", "Rental contract (in the HR archive)"]],
      actions: approveOrReject({ comment: note }),
    },
    position: {
      title: ["Görev değişikliği", "Change of position"],
      amount: days,
      amountLabel: ["Deneme süresi", "Trial period"],
      startLabel: ["Geçerlilik tarihi", "Valid from"],
      demo: {
        reason: ["Ekip içindeki yeni göreve geçiş.", "Move to the new position within the team."],
        amounts: [60, 90],
        rejection: ["Yerinize geçecek kişi henüz bulunmadı.", "Nobody has been found for your present position yet."],
      },
      documents: [["Görev tanımı", "Job description"]],
      actions: approveOrReject({ comment: note }),
    },
    training: {
      title: ["Eğitim talebi", "Training request"],
      amount: days,
      amountLabel: ["Süre", "Length"],
      startLabel: ["Eğitim başlangıcı", "First day of training"],
      demo: {
        reason: ["Proje yönetimi eğitimine katılmak istiyorum.", "I would like to take the project management course."],
        amounts: [2, 3],
        rejection: ["Bu tarihlerde ekipte yeterli kişi kalmıyor.", "Too few of the team are left on these days."],
      },
      documents: [["Eğitim programı", "Course programme"]],
      actions: approveOrReject(),
    },
  },
};

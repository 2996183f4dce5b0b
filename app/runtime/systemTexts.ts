import type { Wording } from "./texts";

/**
 * The app's wording of the messages that the runtime itself shows; `{1}`, `{2}` and `{3}` stand for
 * values. The company has worded them all, so those that nothing shows yet stay for whoever needs one. Each is an export
 * of its own: an unused text costs no phone a byte.
 */

// Sign-in form
export const signInTitle: Wording = ["Oturum aç", "Sign in"];
export const userName: Wording = ["Kullanıcı adı", "User name"];
export const password: Wording = ["Şifre", "Password"];
export const signIn: Wording = ["Oturum aç", "Sign in"];
export const cancelSignIn: Wording = ["İptal", "Cancel"];
export const backToHome: Wording = ["Anasayfaya dön", "Back to Homepage"];
export const wrongPassword: Wording = [
  "Kullanıcı adı veya şifre yanlış",
  "The username or password you entered is incorrect.",
];
export const noPermission: Wording = [
  "Bu sayfaya erişmek için yeterli izniniz yok. Başka bir kullanıcı ile giriş yapmayı deneyebilirsiniz.",
  "You don't have enough permissions to access this page. You may try to login as a different user.",
];
export const serverNotFound: Wording = ["Sunucu bulunamadı.", "Server not found."];
export const sessionExpired: Wording = [
  "Oturumunuzun süresi doldu. Lütfen tekrar giriş yapınız.",
  "Your session has expired. Please enter your user name and password to continue working.",
];
export const signedOutElsewhere: Wording = [
  "Başka bir yerde oturum açtığınız için oturumunuz sonlandırıldı.",
  "You were signed out, because you signed in somewhere else.",
];
export const serverError: Wording = ["Sunucu hatası", "An internal server error occurred."];
export const serviceUnavailable: Wording = ["Servis uygun değil", "Service unavailable."];
export const signInFailed: Wording = ["Oturum açma başarısız.", "Sign in failed."];

// Input validation
export const required: Wording = ["Bu alan zorunludur.", "This field is required."];
export const invalidDate: Wording = ["Geçersiz tarih", "Invalid date"];
export const invalidNumber: Wording = ["Geçersiz sayı", "Invalid number"];
export const invalidDecimal = (decimals: number): Wording => [
  `Geçersiz sayı. Binlik ayırıcı kullanmadan, en fazla ${decimals} ondalık basamakla yazın.`,
  `Invalid number. Enter it without thousands separators and with at most ${decimals} decimal${decimals > 1 ? "s" : ""}.`,
];
export const notAllowed: Wording = ["Bu değer geçerli değil.", "This value is not valid."];
export const valueNotAllowed: Wording = [
  "{1} değeri {2}. alan için geçersiz",
  "Value '{1}' is not valid for field {2}.",
];
export const tooLong: Wording = ["Değer çok uzun.", "Value too long."];
export const decimalTooLong: Wording = [
  "Ondalık değerler virgülden önce 20'den fazla virgülden sonra 8'den fazla değer içeremez.",
  "Decimal values may contain no more than 20 digits before and 8 digits behind the decimal point.",
];
export const integerTooBig: Wording = ["Bu sayı çok büyük.", "This number is too big."];
export const longTooBig: Wording = ["Bu sayı çok büyük.", "This number is too big."];
export const fieldHasIssue: Wording = ["Bu alan {1}'da bir hata ile karşılaşıldı: {2}", "{1} has an issue: {2}"];
export const formHasIssues: Wording = [
  "Bir veya daha fazla değer alanı geçersiz bir değer içeriyor.",
  "One or more input fields contain an invalid value.",
];
export const tabHasIssues: Wording = [
  "{1}. Sekme doğrulama hataları içeriyor fakat görünmez durumda.",
  "Tab {1} contains validation errors but is invisible.",
];

// Lists and paging
export const itemsOf: Wording = ["{1} - {2}, {3}", "{1} to {2} of {3}"];
export const items: Wording = ["{1} to {2}", "{1} to {2}"];
export const loadMore: Wording = ["Daha fazla...", "Load more..."];
export const searchList: Wording = ["Ara", "Search"];
export const emptyList: Wording = ["Hiçbir öğe bulunamadı", "No item found."];
export const refreshList: Wording = ["Refresh/Clear", "Refresh/Clear"];
export const nothingSelected: Wording = ["Seçim mevcut değil.", "No selection available."];
export const deleteItems: Wording = ["{1} Sayıdaki item silinsin mi?", "Delete {1} items?"];
export const searchGrid: Wording = ["Ara", "Filter"];
export const resetGrid: Wording = ["Sıfırla", "Reset"];
export const gridNeedsCriteria: Wording = [
  "Lütfen bir veya daha fazla arama kriteri ekleyin.",
  "Please enter one or more search criteria.",
];
export const gridPage: Wording = ["Sayfa {1}", "Page {1}"];
export const firstPage: Wording = ["İlk sayfaya git.", "Go to first page"];
export const previousPage: Wording = ["Önceki sayfaya git.", "Go to previous page"];
export const nextPage: Wording = ["Sonraki sayfaya git.", "Go to next page"];
export const lastPage: Wording = ["Son sayfaya git.", "Go to last page"];
export const currentPage: Wording = ["Şu anda gösteriliyor.", "Currently showing"];
export const paging: Wording = ["Sayfalama", "Pagination"];
export const itemsSelected: Wording = ["{1} item seçildi.", "{1} items selected"];

// Report parameters
export const all: Wording = ["Hepsi", "All"];
export const lessThan: Wording = ["{1}'den küçük", "Less than {1}"];
export const greaterThan: Wording = ["{1}'den büyük", "Greater than {1}"];
export const fromTo: Wording = ["{1}'den {2}'ye", "From {1} to {2}"];
export const exportTable: Wording = ["Excel'e çıkart.", "Export to Excel"];

// Dialogs and buttons
export const information: Wording = ["Bilgi", "Information"];
export const warning: Wording = ["Uyarı", "Warning"];
export const error: Wording = ["Bir hata ile karşılaşıldı", "An error occurred."];
export const ok: Wording = ["Ok", "OK"];
export const cancel: Wording = ["İptal", "Cancel"];
export const confirmation: Wording = ["Onayla", "Confirmation"];
export const deleteObject: Wording = [
  "Bunu silmek istediğinize emin misiniz?",
  "Are you sure you want to delete this?",
];
export const downloadTitle: Wording = ["Dosyayı indir.", "Download file"];
export const downloadQuestion: Wording = [
  "Bu dosyayı indirmek istediğinize emin misiniz?",
  "Are you sure you want to download this file?",
];
export const done: Wording = ["Bitti", "Done"];
export const closeDropDown: Wording = ["Kapat.", "Close"];
export const closeWindow: Wording = ["Kapat.", "close"];
export const yes: Wording = ["Evet", "Yes"];
export const no: Wording = ["Hayır", "No"];
export const emptyChoice: Wording = ["boş", "(empty)"];
export const showDatePicker: Wording = ["Date picker göster.", "Show date picker"];

// Files and references
export const browse: Wording = ["Göz at", "Browse..."];
export const download: Wording = ["İndir", "Download"];
export const noFile: Wording = ["...", "..."];
export const fileType: Wording = [
  "Sadece şu dosya tiplerindeki dosyaları buraya yükleyebilirsiniz: {1}",
  "You can only upload files of the following types here: {1}.",
];
export const fileSize: Wording = [
  "Seçili dosyanın boyutu ({1}MB) maximum dosya boyutundan büyük ({2}MB).",
  "The size of the selected file ({1}MB) is larger than the maximum size ({2}MB).",
];
export const clearReference: Wording = [
  "Bu referansı silmek istediğinize emin misiniz?",
  "Are you sure you want to clear this reference?",
];
export const removeReference: Wording = [
  "Bu referansı silmek istediğinize emin misiniz?",
  "Are you sure you want to remove this reference?",
];
export const removeReferences: Wording = [
  "{1} referansı silmek istediğinize emin misiniz?",
  "Are you sure you want to remove {1} references?",
];

// App navigation and system messages
export const back: Wording = ["Geri", "Back"];
export const restart: Wording = ["Uygulamayı yeniden başlat.", "Restart app"];
export const closeApp: Wording = ["Uygulamayı kapat.", "Close app"];
export const offline: Wording = ["Çevrimdışısınız.", "You are offline."];
export const connectionError: Wording = [
  "Bağlantı hatası yaşandı, lütfen daha sonra tekrar deneyin.",
  "A connection error occurred, please try again later.",
];
export const triedTooOften: Wording = [
  "Çok sık denediniz. Lütfen daha sonra tekrar deneyin.",
  "You have tried too often. Please try again later.",
];
export const syncLater: Wording = [
  "Değişiklikleriniz senkronize edilemedi. Senkronizasyon daha sonra yapılacaktır.",
  "Your changes cannot be synchronized at this moment. They will be synchronized later.",
];
export const changeRefused: Wording = [
  "Yaptığınız bir değişiklik kabul edilmedi ve geri alındı.",
  "A change you made was not accepted and has been undone.",
];
export const simultaneousSync: Wording = [
  "Aynı anda senkronizasyon işlemleri desteklenmemektedir. Lütfen şu andaki senkronizasyon tamamlandıktan sonra tekrar deneyin.",
  "Performing simultaneous synchronizations is not supported. Please try again after the current synchronization is completed.",
];
/** Only tells where to report the error: where there is no title, `error` stands before it. */
export const unexpectedError: Wording = [
  'Hata ile ilgili profiliniz altındaki "Uygulama Geri bildirim" alanından hata ile ilgili geri bildirimde bulunabilirsiniz.',
  'You can give feedback using "Application Feedback" under your profile about this error.',
];

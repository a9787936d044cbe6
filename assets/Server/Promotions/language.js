// Shows a page in the first of the reader's languages that it has. Without this, it is in English.
const texts = [...document.querySelectorAll('main')];
const find = language => texts.find(text => language.replace(/^(no|nn)\b/, 'nb').startsWith(text.lang));
const own = navigator.languages.map(find).find(Boolean) ?? texts[0];
texts.forEach(text => text.hidden = text !== own);
document.documentElement.lang = own.lang;

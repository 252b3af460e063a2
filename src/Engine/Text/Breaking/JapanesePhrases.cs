namespace Yorunami.Engine;

/// <summary>
/// Finds the phrases of a Japanese text without a dictionary. A word in kanji, katakana or Latin letters begins a phrase, and the
/// hiragana behind the word belong to the phrase. Between two hiragana, a phrase ends only where there is no doubt: a missed gap
/// merely makes a phrase longer.
/// </summary>
internal static class JapanesePhrases
{
    private const string SentenceEnds = "。！？!?‼⁉♪", ClauseEnds = "、，：；…―", Openers = "‘“（〔［｛〈《「『【", Closers = "’”）〕］｝〉》」』】)";

    // Particles of one letter, and the last letters of longer particles and of endings, such as から, して and れば.
    private const string ParticleEnds = "はがもにでとのへやらてば";

    // The endings that join a verb to the next one, as in 入り直す and 引き継ぎ.
    private const string JoiningEndings = "いきぎしちびみりえけげせべめれっん";

    // The first letters of words that are written in hiragana and begin a phrase. No ending of a word begins with these letters.
    private static readonly string[] KanaWords =
    [
        "あなた", "あの", "あと", "ありが", "ありま", "つなが", "いちばん", "いっしょ", "いっぱい", "いつ", "いまは", "いまの", "うまく", "おすすめ", "おたがい",
        "かならず", "ここ", "こちら", "この", "これ", "さらに", "しばらく", "すぐに", "すべて", "すでに", "ずっと", "ぜんぶ", "そこ", "その", "それ",
        "たくさん", "だれ", "ちょっと", "とても", "どこ", "どちら", "どの", "ひとつ", "ひとり", "ふたり", "ほか", "まず", "また", "まだ", "みなさん",
        "みんな", "もういち", "もうすぐ", "もっと", "ゆっくり", "よろし", "わたし",
    ];

    private static readonly string[] HelpingVerbs = ["ください", "できま", "できる", "いただ", "ございま"];

    private enum Script { Hiragana, Katakana, Kanji, Latin, Digit, Other }

    public static Gap GapBetween(ReadOnlySpan<char> before, ReadOnlySpan<char> after)
    {
        var last = before[^1];
        var next = after[0];
        if (last is ' ' or '　')
        {
            var isAfterSentence = before is [.., var mark, _] && SentenceEnds.Contains(mark);
            return isAfterSentence ? Gap.Sentence : Gap.Phrase;
        }

        if (SentenceEnds.Contains(last)) return Gap.Sentence;
        if (ClauseEnds.Contains(last)) return Gap.Clause;
        if (last is '・' or '／' || Openers.Contains(next)) return Gap.Phrase;

        // A text can leave room for a picture, which stands alone like a phrase.
        if (last == Letter.Room || next == Letter.Room) return Gap.Phrase;

        // A phrase ends behind もう一度, unless a particle follows. The rules below would take 度 for the middle of a phrase.
        if (before.EndsWith("もう一度") && !ParticleEnds.Contains(next)) return Gap.Phrase;
        if (ScriptOf(next) == Script.Hiragana)
        {
            if (BeginsPhraseInHiragana(before, after)) return Gap.Phrase;
            return BeginsWithAny(after, HelpingVerbs) ? Gap.Word : Gap.Character;
        }

        if (Closers.Contains(last)) return Gap.Phrase;
        return (ScriptOf(last), ScriptOf(next)) switch
        {
            (Script.Hiragana, Script.Kanji) when LeansOnNext(before) => Gap.Character,

            // この, その, あの and どの belong closely to the next word. So the gap behind them only counts as one between words.
            (Script.Hiragana, _) => before is [.., 'こ' or 'そ' or 'あ' or 'ど', 'の'] ? Gap.Word : Gap.Phrase,
            (Script.Digit, _) => Gap.None, // A number keeps its unit.
            var (one, other) => one == other ? Gap.Character : Gap.Word,
        };
    }

    // Whether the hiragana at the end belong to the kanji that follows, as in お店, もう一度, まん中, ひと休み, 引き継ぎ and 3か月.
    private static bool LeansOnNext(ReadOnlySpan<char> before)
    {
        if (before[^1] is 'お' or 'ご') return true;
        if (before is [.., 'も', 'う'] or [.., 'ま', 'っ' or 'ん'] or [.., 'ひ', 'と']) return true;
        if (before is not [.., var stem, var ending]) return false;

        return ScriptOf(stem) switch
        {
            Script.Kanji => JoiningEndings.Contains(ending),
            Script.Digit => ending == 'か',
            _ => false,
        };
    }

    private static bool BeginsPhraseInHiragana(ReadOnlySpan<char> before, ReadOnlySpan<char> after)
    {
        var last = before[^1];

        // を is always a particle. The other particles may also be a part of a word.
        if (last == 'を') return true;
        if (after is ['お' or 'ご', var honoured, ..] && ScriptOf(honoured) == Script.Kanji) return true;
        if (!ParticleEnds.Contains(last)) return false;
        if (after is ['も', 'う', var counted, ..] && ScriptOf(counted) is Script.Kanji or Script.Digit) return true;
        if (BeginsWithAny(after, KanaWords)) return true;
        return before is [.., var noun, _] && ScriptOf(noun) != Script.Hiragana && EndsPhrase(last, after[0]);
    }

    // Whether a hiragana right behind a noun ends the phrase. It doesn't if the next letter shows that it begins a word's ending,
    // as が does in 上がる, or that another particle follows, as in 上には.
    private static bool EndsPhrase(char last, char next) => last switch
    {
        'は' => true,
        'が' => !"らりるれろさしすせそちなんい".Contains(next),
        'に' => !"はものてよつなしすとおかく".Contains(next),
        'の' => !"はがをにでもとみちだかよねへ".Contains(next),
        _ => false,
    };

    private static bool BeginsWithAny(ReadOnlySpan<char> text, string[] words)
    {
        foreach (var word in words)
            if (text.StartsWith(word)) return true;
        return false;
    }

    private static Script ScriptOf(char character) => character switch
    {
        >= 'ぁ' and <= 'ゟ' => Script.Hiragana,
        (>= '゠' and <= 'ヿ') or (>= 'ｦ' and <= 'ﾟ') => Script.Katakana,
        (>= '\u3400' and <= '\u9FFF') or (>= '\uF900' and <= '\uFAFF') or '々' or '〆' => Script.Kanji,
        _ when char.IsDigit(character) || character is '%' or '％' => Script.Digit,
        _ => char.IsLetter(character) ? Script.Latin : Script.Other,
    };
}

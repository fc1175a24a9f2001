namespace Grimhold.Engine;

/// <summary>Tells where a line may end.</summary>
static class TextBreaks
{
    public const char ThinAir = '\u200B'; // stands between the words of a script that writes them together

    const string NeverFirst = "、。，．・：；！？）］｝」』】〉》〕…ーぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ々,.!?:;)%";
    const string NeverLast = "（［｛「『【〈《〔([";

    /// <summary>Whether a line may end between two letters that stand side by side, without a space.</summary>
    public static bool Between(char before, char after)
    {
        if (before == ThinAir) return true;
        if (before == '-') return char.IsLetter(after);
        if (IsKatakana(before) && IsKatakana(after)) return false;
        return (IsIdeograph(before) || IsIdeograph(after)) && !NeverFirst.Contains(after) && !NeverLast.Contains(before)
            && !Fonts.IsMark(after) && before != '\u00A0' && after != '\u00A0';
    }

    /// <summary>
    /// Whether a letter is a Chinese character or a Japanese syllable: each stands for itself. Korean words are parted by spaces.
    /// </summary>
    static bool IsIdeograph(char c) => c is >= '\u2E80' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFFEF';

    /// <summary>Whether a letter belongs to a name or a foreign word, which reads badly in two pieces.</summary>
    static bool IsKatakana(char c) => c is >= 'ァ' and <= 'ヺ' or 'ー';
}

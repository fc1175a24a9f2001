/*
 * Checks how labels measure, break, shrink and translate their text. Most tests put a label on a
 * canvas of its own and compare widths from Measure with each other, so they do not depend on the
 * exact widths of the font. Those on translation put their own function into Texts.Source, which
 * is shared and is put back after each test.
 */
namespace Grimhold.Tests;

public class TextTests : WorldTest
{
    /// <summary>
    /// Read before the test body runs, so it is the function that was there before the test
    /// replaced it.
    /// </summary>
    readonly Func<string, string, string?> source = Texts.Source;

    public override void Dispose()
    {
        base.Dispose();
        Texts.Source = source;
    }

    /// <summary>
    /// Without a width and height the box is empty, which is enough for tests that only call
    /// Measure; Lines and ShrunkTo need a real one.
    /// </summary>
    static Label PutLabel(string text, float width = 0, float height = 0, float size = 40)
    {
        var label = Put<Label>(parent: Put<Canvas>().Node);
        label.Node.Add<Box>().Size = new(width, height);
        label.Text = text;
        label.FontSize = size;
        return label;
    }

    /// <summary>
    /// One line is kept as long as the text need not shrink below 80 %, otherwise it breaks and
    /// gets its full size back. A single long word has no place to break and goes on shrinking,
    /// here to about 40 %.
    /// </summary>
    [Theory]
    [InlineData("One line", 1, 1, 500)]
    [InlineData("Ausrüstung verbessern", 1, 0.9f, 350)] // a little smaller
    [InlineData("Ausrüstung verbessern", 2, 1, 250)] // smaller than 80 %: two lines
    [InlineData("Donaudampfschifffahrtsgesellschaft", 1, 0.4f, 250)] // nowhere to break
    public void AButtonsTextShrinksThenBreaks(string text, int lines, float scale, float width)
    {
        var label = PutLabel(text, width, 140);
        Assert.Equal(lines, label.Lines);
        Assert.Equal(scale, label.ShrunkTo, 0.05f);
    }

    /// <summary>
    /// The Thai text carries zero-width spaces where it may break; the Japanese one has no blanks
    /// and must break between its characters.
    /// </summary>
    [Theory]
    [InlineData("English", "a bb ccc dddd eeeee ffffff ggggggg")]
    [InlineData("Vietnamese", "Những người dân làng chưa bao giờ thức dậy hẳn")]
    [InlineData("Thai", "ชาว\u200Bบ้าน\u200Bที่\u200Bไม่\u200Bเคย\u200Bตื่น\u200Bเต็ม\u200Bตา\u200Bใน\u200Bคืน\u200Bเดือน\u200Bเพ็ญ")]
    [InlineData("Japanese", "村人たちはまだ眠っている。鐘が鳴る、でも誰も聞かない。")]
    public void LongTextsWrapWithinTheirRoom(string language, string text)
    {
        Texts.Language = language;
        var label = PutLabel(text);
        label.Wraps = true;
        var whole = label.Measure();
        var wrapped = label.Measure(whole.X * 0.4f);
        Assert.InRange(wrapped.X, whole.X * 0.2f, whole.X * 0.4f);
        // 40 % of the width needs three lines at least, as 1 / 0.4 is 2.5, and a fourth is allowed
        // for what is lost at the breaks.
        Assert.InRange(wrapped.Y / whole.Y, 2.99f, 4.01f);
    }

    [Fact]
    public void CentredLinesAreOfAboutTheSameLength()
    {
        var label = PutLabel("Open 5 gold chests for 500 gems?");
        label.Wraps = true;
        float whole = label.Measure().X;
        // Filled line by line, the first would take nearly the whole 90 % and leave a stub.
        // Centred text is balanced, so its widest line is about half of the whole.
        Assert.InRange(label.Measure(whole * 0.9f).X, whole * 0.45f, whole * 0.6f);
        label.Align = new(0, 0.5f);
        Assert.InRange(label.Measure(whole * 0.9f).X, whole * 0.7f, whole * 0.9f); // beside a picture each line is filled
    }

    [Fact]
    public void CentringAddsNoLine()
    {
        // Width grows with the font size, so the text needs the same room relative to it each time
        // and only rounding differs. Evening out the lines must not push it to a third.
        for (float size = 20; size < 50; size += 0.7f)
        {
            var label = PutLabel("Matraca de Castanhas", size * 7.5f, 200, size);
            label.Wraps = true;
            Assert.Equal(2, label.Lines);
        }
    }

    [Fact]
    public void JapaneseLinesDoNotEndInsideOfAForeignWord()
    {
        float word = PutLabel("ステージ").Measure().X;
        var label = PutLabel("次のステージ");
        label.Wraps = true;
        // The room holds the katakana word but not the two characters before it as well. Breaking
        // ahead of the word makes it the widest line; a break inside would give another width.
        Assert.Equal(word, label.Measure(word * 1.2f).X, 0.5f);
    }

    /// <summary>
    /// Measuring and laying out must agree to the last fraction, or a box of just the measured size
    /// would add a line or shrink the text. A hundred widths and an odd font size bring out
    /// rounding.
    /// </summary>
    [Fact]
    public void ABoxOfTheMeasuredSizeHoldsTheText()
    {
        const string text = "Villagers who never quite woke up walk down the street towards the warm lit windows";
        for (int width = 200; width < 900; width += 7)
        {
            var label = PutLabel(text, size: 36.3f);
            label.Wraps = true;
            var size = label.Measure(width);
            // A line is 1.25 times the font size high, so the height gives the number of lines.
            int lines = (int)MathF.Round(size.Y / label.FontSize / 1.25f);
            label.Node.Box!.Size = size;
            Assert.Equal((lines, 1f), (label.Lines, label.ShrunkTo));
        }
    }

    [Fact]
    public void MarksStandOnTheirLettersAndTakeNoRoom()
    {
        var label = PutLabel("ทนปม");
        float plain = label.Measure().X;
        label.Text = "ที่นี่ปั๊ม"; // the same with vowels and tone marks above
        // If each mark took room like a letter, the word would be far wider than its bare
        // consonants.
        Assert.True(label.Measure().X < plain * 1.6f);
        label.Text = "เก้า";
        Assert.Equal(1.5f * 40, label.Measure().Y, 0.01f); // Thai needs higher lines
        label.Text = "E e";
        float bare = label.Measure().X;
        label.Text = "Ế ệ";
        // Stacked marks over and under a Latin letter must not widen it either.
        Assert.Equal(bare, label.Measure().X, 0.5f);
    }

    [Fact]
    public void TagsChangeTheLookAndAreNotMeasured()
    {
        var label = PutLabel("price");
        float plain = label.Measure().X;
        // Unclosed tags and a closing tag without its opening are accepted and not shown. 40 is
        // the label's own size, so that tag changes nothing.
        foreach (var same in new[] { "<b>price</b>", "<color=red>pri</color>ce", "<color=\"#ff0000\">price", "<s>price</s>",
            "<size=40>price", "pr</b>ice" })
        {
            label.Text = same;
            Assert.Equal(plain, label.Measure().X, 1f);
        }
        label.Text = "<size=80>price</size>";
        Assert.Equal(2 * plain, label.Measure().X, 0.5f);
        label.Text = "price<sprite=1>";
        // At font size 40 the picture is 50 wide.
        Assert.Equal(plain + 50, label.Measure().X, 0.5f);
        // What is no known tag or has no valid value is shown as it stands, so it measures the
        // same with tags read and with IsPlain set.
        foreach (var shown in new[] { "<i>price</i>", "price <3", "<color=nocolour>price" })
        {
            label.Text = shown;
            label.IsPlain = false;
            var asTags = label.Measure();
            label.IsPlain = true;
            Assert.Equal(asTags, label.Measure());
        }
        // IsPlain is still true from the loop, so now even a good tag is measured as text.
        label.Text = "<b>price</b>";
        Assert.True(label.Measure().X > plain * 1.5f);
    }

    [Fact]
    public void LineBreaksAndRepeatedBlanksAreKept()
    {
        var label = PutLabel("a b");
        var one = label.Measure();
        label.Text = "a    b";
        Assert.True(label.Measure().X > one.X * 1.3f);
        label.Text = "a b\n\na";
        // The empty line in the middle counts with its full height.
        Assert.Equal(3 * one.Y, label.Measure().Y, 0.01f);
    }

    [Fact]
    public void ALetterThatNoFontHasIsLeftOut()
    {
        var label = PutLabel("ab");
        float plain = label.Measure().X;
        // The character takes two chars in the string; both must go without leaving a gap.
        label.Text = "a\U0001F600b";
        Assert.Equal(plain, label.Measure().X, 1f);
    }

    [Fact]
    public void RunningNumbersMakeNoGarbageAndClocksDoNotTremble()
    {
        var label = PutLabel("0");
        // Comes before the count, so that what is set up once on the first Write is not taken for
        // garbage of the loop.
        label.Write($"{12345}/{67}");
        Assert.Equal("12345/67", label.Text);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++) label.Write($"{i}/{1000}");
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal("999/1000", label.Text);

        label.Write($"{11:00}:{11:00}");
        float ones = label.Measure().X;
        label.Write($"{8:00}:{48:00}");
        Assert.Equal("08:48", label.Text);
        // Digits written this way are equally wide, so 08:48 takes as much room as 11:11 and a
        // clock does not shift.
        Assert.Equal(ones, label.Measure().X, 0.001f);
        label.Write($"{5} sleepers");
        Assert.Equal("5 sleepers", label.Text);
    }

    [Fact]
    public void LabelsWithATermFollowTheLanguageThenCallBack()
    {
        Texts.Source = (term, language) => (term, language) switch
        {
            ("home", "English") => "Home",
            ("home", "German") => "Zuhause",
            ("new", "English") => "New",
            _ => null
        };
        var (shown, hidden) = (PutLabel("x"), PutLabel("x"));
        shown.Term = hidden.Term = "home";
        Assert.Equal("Home", shown.Text);
        hidden.Node.IsOn = false;
        var heard = new List<string>();
        // Notes the text as the callback sees it, which proves that it is changed before the call.
        shown.Translated += () => heard.Add(shown.Text);
        hidden.Translated += () => heard.Add("hidden " + hidden.Text);
        Texts.Language = "German";
        Assert.Equal(["Zuhause"], heard);
        // A label that was off misses the change of language and catches up, callback included,
        // when it comes on.
        hidden.Node.IsOn = true;
        Assert.Equal(["Zuhause", "hidden Zuhause"], heard);
        // Has looks at the current language alone, while Get falls back to English.
        Assert.False(Texts.Has("new"));
        Assert.Equal("New", Texts.Get("new")); // English stands in
        ExpectError("nobody_wrote_this");
        // With no text in English either, the term itself is shown and an error is logged.
        Assert.Equal("nobody_wrote_this", Texts.Get("nobody_wrote_this"));
    }

    /// <summary>
    /// Setting Text or calling Write cuts the label loose from its term, so a new language leaves
    /// it alone.
    /// </summary>
    [Fact]
    public void WhatCodeHasWrittenDoesNotFallBackToTheTerm()
    {
        Texts.Source = (term, language) => $"{term} in {language}";
        var (named, counted) = (PutLabel(""), PutLabel(""));
        named.Term = counted.Term = "map";
        named.Text = "London";
        counted.Write($"{250}K");
        Texts.Language = "German";
        Assert.Equal(("London", "250K"), (named.Text, counted.Text));
        // Setting the term again ties the label to it once more, even though it is the same term
        // as before.
        named.Term = "map";
        Texts.Language = "French";
        Assert.Equal("map in French", named.Text);
    }

    [Fact]
    public void ACopyShowsTheSame()
    {
        var label = PutLabel("1");
        // Uses Write and not Text, since a copy must also carry over what was written that way.
        label.Write($"{250}K");
        Assert.Equal("250K", label.Copy(label.Node.Parent).Text);
    }
}

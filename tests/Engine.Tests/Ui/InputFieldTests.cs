/*
 * Plays typing, pointer and composition input on a text field and checks its text, caret,
 * selection and reports. The constructor builds a field 300 wide with a label and taps it, so each
 * test begins with the field focused. Type turns a short script into key events, and the end of
 * each edit goes to the diary with the text and whether Enter caused it.
 */
namespace Yorunami.Engine.Tests;

public class InputFieldTests : CanvasTest
{
    private readonly InputField field;

    public InputFieldTests()
    {
        field = Box("field", 300, 48).Add<InputField>();
        field.Label = new SceneObject("label", field.Owner).Add<FieldText>();
        // The label spans the whole field, so its text begins at -150 from the centre.
        field.Label.Transform.FillParent();
        field.EditEnded.Add(end => Diary.Add($"end {end.Text} {end.ByEnter}"));
        Tap();
    }

    /// <summary>
    /// Types a script into the field. A word in braces is a key, which a "+" before its name presses with Shift, and a "^" with
    /// Control.
    /// </summary>
    [Theory]
    [InlineData("ハルト {Left} {Backspace} ヤ", "ハヤト")]
    [InlineData("abc {Home} {Delete} {End} d", "bcd")]
    [InlineData("abcd {+Left} {+Left} {^X} {Home} {^V} {^V}", "cdcdab")]
    [InlineData("abc {^A} x", "x")]
    [InlineData("abc {^A} {^V}", "abc")]
    [InlineData("abc {^A} {Left} x", "xabc")]
    [InlineData("a😀 {Backspace}", "a")]
    [InlineData("1234567😀", "1234567")]
    [InlineData("12345678 {Home} x", "12345678")]
    [InlineData("a\nb\t", "ab")]
    [InlineData("{Backspace} {Delete} {Left} {Right} a", "a")]
    public void KeysEditTheLine(string script, string expected)
    {
        // An emoji takes two chars: Backspace removes both, and after seven digits it is refused
        // whole, as nine would pass the limit of 8. In the cut case Shift selects "cd", which is
        // pasted twice before "ab". Pasting with nothing copied leaves the selected text in place.
        field.MaxLength = 8;
        Type(script);
        Assert.Equal(expected, field.Text);
        Assert.Empty(Host.Errors);
    }

    [Fact]
    public void AHandlerMayWriteTheTextBack()
    {
        field.Changed.Add(text =>
        {
            Diary.Add(text);
            // Setting Text raises no further report, so "ab" appears only once, and the caret
            // stays behind the "a", where the "c" then lands.
            field.Text = text.Replace("★", "");
        });
        Type("ab {Left} ★ c");
        Saw("ab", "a★b", "acb");
    }

    [Fact]
    public void AnEditEndsOnceAndSaysHow()
    {
        Type("a {Enter} b");
        // Enter has already ended the edit, so neither the "b" nor this tap outside the field may
        // report anything.
        Tap(400);
        Saw("end a True");
        Tap();
        Tap(400);
        Saw("end a False");
        Tap();
        field.Owner.SetActive(false);
        Saw("end a False");
    }

    [Fact]
    public void EscapeLeavesTheFieldBeforeItReachesTheScreen()
    {
        InputFeed.PressKey(Key.Escape);
        Host.StepFrames(3);
        // The key is still down, but the field has taken this press; only the next one reaches the
        // screen.
        Assert.False(field.IsFocused || Input.IsHeld(Key.Escape));
        InputFeed.ReleaseKey(Key.Escape);
        Host.Step();
        InputFeed.TapKey(Key.Escape);
        Host.Step();
        Assert.True(Input.IsHeld(Key.Escape));
    }

    [Fact]
    public void TheEnterThatBringsTheFocusDoesNotConfirmTheField()
    {
        Tap(400);
        // Drops the entry that losing the focus has just made.
        Diary.Clear();
        field.Owner.Add<Waker>().Field = field;
        InputFeed.PressKey(Key.Enter);
        Host.StepFrames(3);
        Assert.True(field.IsFocused);
        Saw();
    }

    [Fact]
    public void ASecretIsNeitherShownNorCopied()
    {
        field.IsSecret = true;
        Type("abc {^A} {^C}");
        Assert.Equal(("●●●", ""), (field.Label!.Value, Device.Clipboard));
    }

    [Fact]
    public void DraggingSelectsAndMarkupStaysLiteral()
    {
        field.Text = "あいうえお<size=9>";
        // The wide characters are 20 units each, so a drag from 21 to 79 runs from index 1 to
        // index 4.
        Press(-150 + 21);
        MoveTo(-150 + 79, 0);
        Release();
        Assert.Equal("いうえ", field.SelectedText);
        // The five wide characters take only 100, so the tag must take up room as plain text.
        Assert.True(field.Label!.PreferredWidth > 150);
    }

    [Fact]
    public void AFieldForDigitsTakesWideOnesAndNothingElse()
    {
        field.DigitsOnly = true;
        field.MaxLength = 5;
        // Digits are picked out of the pasted text: after 1 and 2 come 3, 4 and 5, and the 6 is
        // over the limit.
        Device.Clipboard = "ID: 3-4 5 6";
        Type("1 a ２ {^V}");
        Assert.Equal("12345", field.Text);
    }

    [Fact]
    public void TabGoesToTheNextFieldAndNoFurther()
    {
        var second = Box("second", at: new(0, 200)).Add<InputField>();
        field.NextField = second;
        // The second field has no next one, so the last Tab leaves the focus there and "c" follows
        // "b".
        Type("a {Tab} b {Tab} c");
        Assert.Equal(("a", "bc"), (field.Text, second.Text));
    }

    [Fact]
    public void EnterGoesToTheNextFieldThenToTheButtonAndNotToTheScreen()
    {
        var second = Box("second", at: new(0, 200)).Add<InputField>();
        var button = Box("ok", at: new(300, 200)).Add<Button>();
        field.NextField = second;
        second.ConfirmButton = button;
        button.Clicked.Add(() => Diary.Add("ok " + second.Text));

        Type("a {Enter} b {Enter}");
        Saw("end a True", "ok b");
        // The fields use up their Enter, so the rest of the screen does not see it.
        Assert.False(Input.WentDown(Key.Enter));

        button.Interactable = false;
        second.Focus();
        Type("{Enter}");
        Saw();
    }

    [Fact]
    public void AWrappingFieldIsWalkedByLinesAndKeepsItsCaretInSight()
    {
        field.Label!.Style = field.Label.Style with { Wrap = true, Alignment = TextAlignment.UpperLeft };
        // Fifteen characters fill a line, so the caret starts at 47 in the fourth. Up takes it to
        // 32, and Shift with Up to 17 with 15 selected.
        Type(new string('一', 15 * 3) + "二三 {Up} {+Up}");
        Assert.Equal((17, 15), (field.CaretIndex, field.SelectedText.Length));

        Type("{End}");
        Draw();
        // The lower half of the field now shows the fourth line, and 21 units in is one character:
        // 45 + 1.
        Tap(-150 + 21, -10);
        Assert.Equal(15 * 3 + 1, field.CaretIndex);
    }

    [Fact]
    public void UnfinishedTextIsShownInPlaceAndCountsOnlyOnceItIsFinishedOrLeft()
    {
        field.MaxLength = 4;
        Type("ab {Left}");
        field.Changed.Add(Diary.Add);

        // The six characters shown pass the limit of 4, which applies only once text is finished;
        // until then Text stays "ab".
        Compose("はるとさ");
        Assert.Equal(("aはるとさb", "ab"), (field.Label!.Value, field.Text));
        Type("春");
        Compose("");
        Saw("a春b");

        Compose("とと");
        // Leaving finishes the composition, and just one of its two characters still fits. The
        // change is reported before the end.
        Tap(400);
        Saw("a春とb", "end a春とb False");

        void Compose(string text)
        {
            InputFeed.Compose(new Composition(text, text.Length));
            Host.Step();
            Draw();
        }
    }

    private sealed class Waker : Component
    {
        public InputField? Field { get; set; }

        protected override void OnFrame()
        {
            // The focus arrives in the very frame in which Enter goes down, so the field meets a
            // key that was not meant for it.
            if (Input.WentDown(Key.Enter)) Field?.Focus();
        }
    }

    /// <summary>
    /// Words are parted by exactly one space, as an empty word has no first character. The whole
    /// script is fed before a single Step, so the events must keep their order within one frame.
    /// </summary>
    private void Type(string script)
    {
        foreach (var word in script.Split(' '))
        {
            Key? modifier = word switch
            {
                ['{', '+', ..] => Key.Shift,
                ['{', '^', ..] => Key.Control,
                _ => null,
            };
            if (modifier is not null) InputFeed.PressKey(modifier.Value);
            // Trim strips braces and marks, so "{+Left}" gives Left; a name that is no key throws.
            if (word[0] == '{') InputFeed.TapKey(Enum.Parse<Key>(word.Trim('{', '}', '+', '^')));
            else InputFeed.Type(word);
            // Released only after the key, so that the key arrives while its modifier is held, and
            // before the next word, which would otherwise inherit it.
            if (modifier is not null) InputFeed.ReleaseKey(modifier.Value);
        }
        Host.Step();
    }
}

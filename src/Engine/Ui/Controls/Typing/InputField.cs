/*
 * Turns keystrokes and pointer events into edits of a text that a LineEditor holds and a FieldText
 * label draws. While the field is Keyboard.Focus, a key that edits goes from Take through Edit,
 * Show and Report, in that order. An input method's unfinished text is kept beside the editor and
 * enters Text only when it is finished or the editing ends. Until IsReady is true, Show and Report
 * do nothing, and OnCreated shows the first state.
 */
namespace Yorunami.Engine;

/// <summary>A field in which the player types. It has several lines if its label wraps. A click gives it the focus.</summary>
public class InputField : Control, IClickHandler, IDragHandler, IKeyboardFocus
{
    private const char MaskCharacter = '●';

    private readonly LineEditor editor = new();
    /// <summary>
    /// Null when nothing is being composed. Edit also turns an empty composition into null, so a
    /// test for null is enough elsewhere.
    /// </summary>
    private Composition? unfinished;
    /// <summary>
    /// True while listeners of Changed run, so a text that they set is shown but not reported.
    /// </summary>
    private bool isReporting;

    public InputField()
    {
        ShowsFeedback = false;

        // A press on a control that has just changed usually doesn't count. But the player may click into a field right after
        // typing.
        TakesEveryPress = true;
    }

    /// <summary>Raised when the text has changed. A listener may correct the text. That doesn't raise the event again.</summary>
    public Signal<string> Changed { get; } = new();

    public Signal<EditEnd> EditEnded { get; } = new();

    public FieldText? Label { get; set; }

    public SceneObject? Placeholder { get; set; }

    public SceneObject? FocusMark { get; set; }

    /// <summary>0 for no limit.</summary>
    public int MaxLength { get; set; }

    /// <summary>Whether the field shows dots in place of its characters. Such a text can't be copied.</summary>
    public bool IsSecret { get; set; }

    /// <summary>Whether the field takes only digits. The wide digits of an input method become 0 to 9.</summary>
    public bool DigitsOnly { get; set; }

    /// <summary>The button that Enter clicks.</summary>
    public Button? ConfirmButton { get; set; }

    /// <summary>The field to which Enter and Tab move the focus.</summary>
    public InputField? NextField { get; set; }

    public string Text
    {
        get => editor.Text;
        set
        {
            var before = Text;
            SetSilently(value);
            Report(before);
        }
    }

    public string SelectedText => editor.Selected;
    public int CaretIndex => editor.Caret;
    public bool IsFocused => ReferenceEquals(Keyboard.Focus, this);

    Vector2 IKeyboardFocus.CandidateSpot => Label != null ? Label.ScreenPointBelowCaret(editor.Start) : Transform.ScreenRect.Min;

    private static InputState Keyboard => Host.Service<InputState>();

    public void SetSilently(string? text)
    {
        // Digits are picked before the cut, so dropped characters use up no room: with DigitsOnly
        // and a MaxLength of 3, "a1b2c3" becomes "123".
        editor.Set(LineEditor.Cleaned(Allowed(text ?? ""), MaxLength));
        Show();
    }

    public void Focus()
    {
        if (IsFocused || !IsRunning || !Interactable) return;
        // The old field must end its edit while it still has the focus, because EndEdit does
        // nothing without it.
        Keyboard.Focus?.Unfocus();
        Keyboard.Focus = this;
        Select(Text.Length, Text.Length);
    }

    public void FocusToReplace()
    {
        Focus();
        SelectAll();
    }

    public void Unfocus() => EndEdit(byEnter: false);

    public void Select(int anchor, int caret)
    {
        editor.Select(anchor, caret);
        Show();
    }

    public void SelectAll() => Select(0, Text.Length);

    public override void OnPress(PointerEvent pointer)
    {
        if (IsFocused) MoveCaret(pointer.Position, extend: Input.IsHeld(Key.Shift));
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (IsFocused) MoveCaret(pointer.Position, extend: true);
    }

    public virtual void OnClick(PointerEvent pointer)
    {
        if (IsFocused) return;
        Focus();
        // Focus may have been refused. If not, it has put the caret at the end, so the caret moves
        // to the pointer only now.
        if (IsFocused) MoveCaret(pointer.Position, extend: false);
    }

    void IKeyboardFocus.Take(Keystroke stroke)
    {
        // If the field was disabled while it had the focus, it gives up the focus at the next key.
        if (!Interactable || stroke.Key is Key.Enter or Key.Escape)
        {
            // Escape keeps the text too, but ends the edit without confirming, as does any key on
            // a disabled field.
            var byEnter = Interactable && stroke.Key == Key.Enter;
            EndEdit(byEnter);
            // Listeners of EditEnded have run by now, before the focus moves on or the button is
            // clicked.
            if (byEnter) Confirm();
            return;
        }
        if (stroke.Key == Key.Tab)
        {
            // The next field's Focus ends this edit, with ByEnter false.
            if (!stroke.Shift) NextField?.Focus();
            return;
        }
        var before = Text;
        Edit(stroke);
        Show();
        Report(before);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Show();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Unfocus();
    }

    private void Edit(Keystroke stroke)
    {
        switch (stroke)
        {
            // The editor's text stays unchanged here, so Report raises nothing while the player
            // composes.
            case { Unfinished: { } latest }: unfinished = latest.Text == "" ? null : latest; break;
            case { Key: null }: InsertFinished(stroke.Text); break;
            case { Key: Key.Backspace or Key.Delete }: editor.Erase(forwards: stroke.Key == Key.Delete); break;
            case { Key: Key.Left }: editor.StepLeft(stroke.Shift); break;
            case { Key: Key.Right }: editor.StepRight(stroke.Shift); break;
            case { Key: Key.Up or Key.Down } when Label != null:
                editor.MoveTo(Label.IndexLinesFrom(editor.Caret, stroke.Key == Key.Up ? -1 : 1), stroke.Shift);
                break;
            case { Key: Key.Home }: editor.MoveTo(0, stroke.Shift); break;
            case { Key: Key.End }: editor.MoveTo(Text.Length, stroke.Shift); break;
            case { Key: Key.A, Control: true }: editor.Select(0, Text.Length); break;
            // A paste with nothing allowed in it must not get to Insert, which would just delete
            // the selection.
            case { Key: Key.V, Control: true } when Allowed(Device.Clipboard) is { Length: > 0 } copied:
                editor.Insert(copied, MaxLength);
                break;
            case { Key: Key.C or Key.X, Control: true } when !IsSecret && SelectedText != "":
                Device.Clipboard = SelectedText;
                if (stroke.Key == Key.X) editor.RemoveSelection();
                break;
        }
    }

    private void InsertFinished(string text)
    {
        unfinished = null;
        editor.Insert(Allowed(text), MaxLength);
    }

    private string Allowed(string text)
    {
        if (!DigitsOnly) return text;

        // IsDigit also accepts decimal digits of other scripts. A wide 7 has the numeric value 7,
        // and '0' + 7 is the plain character 7. A minus sign or a decimal point is dropped.
        var digits = text.Where(char.IsDigit).Select(digit => (char)('0' + char.GetNumericValue(digit)));
        return string.Concat(digits);
    }

    private void Confirm()
    {
        if (NextField != null) NextField.Focus();
        else if (ConfirmButton != null && ConfirmButton.IsRunning) ConfirmButton.OnClick(default);
    }

    private void MoveCaret(Vector2 screenPoint, bool extend)
    {
        // During a composition the label shows a different text from the editor's, so an index
        // from the label wouldn't fit.
        if (Label != null && unfinished is null) editor.MoveTo(Label.IndexAt(screenPoint), extend);
        Show();
    }

    private void EndEdit(bool byEnter)
    {
        if (!IsFocused) return;
        // Released first, so that Show hides the focus mark and the selection, and a repeated call
        // returns above.
        Keyboard.Focus = null;
        if (IsGone) return;
        // Taken before the unfinished text is inserted, so that Changed reports it, ahead of
        // EditEnded.
        var before = Text;
        if (unfinished is not null) InsertFinished(unfinished.Text);
        Show();
        Report(before);
        EditEnded.Invoke(new EditEnd(Text, byEnter));
    }

    private void Report(string before)
    {
        if (!IsReady || isReporting || Text == before) return;
        isReporting = true;
        try
        {
            Changed.Invoke(Text);
        }
        finally
        {
            isReporting = false;
        }
    }

    private void Show()
    {
        if (!IsReady) return;
        // The unfinished text stands in for the selection: "abcd" with 1 to 3 selected and "xy"
        // unfinished shows "axyd".
        var shown = unfinished is null ? Text : Text[..editor.Start] + unfinished.Text + Text[editor.End..];
        if (Placeholder != null) Placeholder.SetActive(shown == "");
        if (FocusMark != null) FocusMark.SetActive(IsFocused);
        if (Label == null) return;
        // One mark for each code unit keeps the length equal, so the editor's indices also fit the
        // masked label.
        Label.Value = IsSecret ? new string(MaskCharacter, shown.Length) : shown;
        if (unfinished is not null) Label.ShowUnfinished(editor.Start, unfinished);
        else Label.ShowSelection(IsFocused ? (editor.Anchor, editor.Caret) : null);
    }
}

/*
 * A short tap on a filled field adds its text to the chat input, while holding it for over a
 * second focuses the field for editing.
 */
namespace Yorunami.Client;

/// <summary>An input field with a phrase.</summary>
[Unused("Phrases are edited on buttons")]
public sealed class MyInputTextField : InputField
{
    private LongPress press;

    public override void OnPress(PointerEvent pointer)
    {
        base.OnPress(pointer);
        press.Begin();
    }

    public override void OnRelease(PointerEvent pointer)
    {
        base.OnRelease(pointer);
        press.End();
    }

    public override void OnClick(PointerEvent pointer)
    {
        // Only a focused or empty field handles the click as plain input.
        if (IsFocused || Text == "") base.OnClick(pointer);
        else ChatControl.instance?.AddTextToChatInput(Text);
    }

    protected override void OnFrame()
    {
        if (press.Advance()) Focus();
    }
}

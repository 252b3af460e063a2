namespace Yorunami.Client;

/// <summary>
/// An input field with a phrase. A tap adds the phrase to the chat's input line. The player can edit it after a long press, or
/// when it is empty.
/// </summary>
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
        if (IsFocused || Text == "") base.OnClick(pointer);
        else ChatControl.instance?.AddTextToChatInput(Text);
    }

    protected override void OnFrame()
    {
        if (press.Advance()) Focus();
    }
}

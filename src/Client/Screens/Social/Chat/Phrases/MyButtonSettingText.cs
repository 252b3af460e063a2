namespace Yorunami.Client;

/// <summary>
/// The button over a phrase. The first tap selects the phrase, each further one sends it, and a long press lets the player edit
/// it.
/// </summary>
public sealed class MyButtonSettingText : Button
{
    private LongPress press;

    private SettingTextIetmControl itemControl => field ??= Owner.GetInParents<SettingTextIetmControl>()!;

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

    public override void OnExit(PointerEvent pointer)
    {
        base.OnExit(pointer);
        press.End();
    }

    public override void OnClick(PointerEvent pointer)
    {
        base.OnClick(pointer);
        if (itemControl.inputText.Text is "")
        {
            inputFieldFocuseIn();
            return;
        }

        if (itemControl.isSelect) ChatControl.instance?.sendMsgAfterCheck(itemControl.inputText.Text);
        itemControl.isSelect = true;
        UiSound.Select();
    }

    public void inputFieldFocuseIn() => itemControl.BeginEdit();

    protected override void OnFrame()
    {
        if (press.Advance()) inputFieldFocuseIn();
    }
}

namespace Yorunami.Client;

/// <summary>The room field: the room's label makes way when it is tapped.</summary>
public sealed class MyInputTextFieldChannel : InputField
{
    public override void OnClick(PointerEvent pointer)
    {
        if (!IsFocused) UiSound.Tap();
        base.OnClick(pointer);
        ChatControl.instance?.onHideChannelText();
    }
}

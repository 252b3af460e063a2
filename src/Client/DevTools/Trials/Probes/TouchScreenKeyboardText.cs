namespace Yorunami.Client;

/// <summary>A text and a keyboard to try it with. On a desktop, a field is what brings up the input method.</summary>
public sealed class TouchScreenKeyboardText : Component
{
    public string stringToEdit = "Hello World";
    public InputField? keyboard;
}

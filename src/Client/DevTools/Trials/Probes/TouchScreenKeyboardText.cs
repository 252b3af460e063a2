namespace Yorunami.Client;

public sealed class TouchScreenKeyboardText : Component
{
    public string stringToEdit = "Hello World";

    /// <summary>The input field. On a desktop, it takes the place of a keyboard on the screen.</summary>
    public InputField? keyboard;
}

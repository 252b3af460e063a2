namespace Yorunami.Engine;

/// <summary>What can hold the keyboard. A press anywhere outside its object takes it away.</summary>
internal interface IKeyboardFocus
{
    SceneObject Owner { get; }

    /// <summary>The point of the screen below which an input method offers its candidates.</summary>
    Vector2 CaretFoot { get; }

    void Take(Keystroke stroke);

    void Unfocus();
}

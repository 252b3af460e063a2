namespace Yorunami.Engine;

/// <summary>What can hold the keyboard. A press anywhere outside its object takes it away.</summary>
internal interface IKeyboardFocus
{
    SceneObject Owner { get; }

    void Take(Keystroke stroke);

    void Unfocus();
}

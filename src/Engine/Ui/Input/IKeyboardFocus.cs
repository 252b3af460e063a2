namespace Yorunami.Engine;

/// <summary>Something that can have the keyboard focus. It loses the focus when the player presses outside its object.</summary>
internal interface IKeyboardFocus
{
    SceneObject Owner { get; }

    /// <summary>The point of the screen below which an input method shows its candidates.</summary>
    Vector2 CandidateSpot { get; }

    void Take(Keystroke stroke);

    void Unfocus();
}

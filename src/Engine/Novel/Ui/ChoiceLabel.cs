namespace Yorunami.Engine;

/// <summary>The button of one answer. It can also be chosen by its number key, and lights up under the pointer.</summary>
public sealed class ChoiceLabel : Button
{
    [Wired] public AlphaGroup fader = null!;
    [Wired] public SceneObject lit = null!;
    [Wired] public Text words = null!;
    [Wired] public Text litWords = null!;
    [Wired] public Text number = null!;
    [Wired] public Text litNumber = null!;

    private readonly Shortcut key = new();
    private bool isUnderPointer;

    public void Show(int index, string answer)
    {
        words.Value = litWords.Value = answer;
        number.Value = litNumber.Value = $"{index + 1}";
        fader.Alpha = 1;
        Transform.LocalScale = Vector3.One;
        lit.SetActive(false);
    }

    public override void OnEnter(PointerEvent pointer) => FollowPointer(isOver: true);

    public override void OnExit(PointerEvent pointer) => FollowPointer(isOver: false);

    protected override void OnCreated()
    {
        base.OnCreated();
        InteractableChanged.Add(_ => UpdateLight());
    }

    protected override void OnFrame()
    {
        key.Watch(Owner);
        if (number.Value is [var digit, ..] && Input.WasTyped(digit)) key.Press();
    }

    private void FollowPointer(bool isOver)
    {
        isUnderPointer = isOver;
        UpdateLight();
    }

    private void UpdateLight()
    {
        // Once an answer is chosen, its label stays lit, wherever the pointer goes.
        if (Interactable) lit.SetActive(isUnderPointer);
    }
}

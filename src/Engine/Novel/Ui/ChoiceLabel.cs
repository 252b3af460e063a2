namespace Yorunami.Engine;

/// <summary>One answer, to a tap or to its number. It lights up under the pointer.</summary>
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
        (fader.Alpha, Transform.LocalScale) = (1, Vector3.One);
        lit.SetActive(false);
    }

    public override void OnEnter(PointerEvent pointer) => Light(true);

    public override void OnExit(PointerEvent pointer) => Light(false);

    protected override void OnCreated()
    {
        base.OnCreated();
        InteractableChanged.Add(_ => Light(isUnderPointer));
    }

    protected override void OnFrame()
    {
        key.Watch(Owner);
        if (number.Value is [var digit, ..] && Input.WasTyped(digit)) key.Press();
    }

    private void Light(bool isOn)
    {
        isUnderPointer = isOn;
        if (Interactable) lit.SetActive(isOn);
    }
}

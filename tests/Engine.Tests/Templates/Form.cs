/*
 * Serves template tests as a target: templates fill its fields, and its handlers record each call
 * in Calls, where a test reads the order and the arguments.
 */
namespace Yorunami.Engine.Tests;

/// <summary>A component with a member of every kind that a template can fill.</summary>
public sealed class Form : Component
{
    [Wired] public Button okBtn = null!;
    /// <summary>
    /// Being nullable, this part may be absent without an error, unlike okBtn.
    /// </summary>
    [Wired] public Text? hint;
    public Text[] lines = [];
    public List<Vector2> points = [];
    public SceneObject? target;
    public Ease ease;
    public Color? tint;
    public string caption = "";
    public Template? row;

    public List<string> Calls { get; } = [];
    /// <summary>
    /// Keeps the caption as OnCreated found it, which proves whether filling came before the hook.
    /// </summary>
    public string? CaptionWhenCreated { get; private set; }

    protected override void OnCreated() => CaptionWhenCreated = caption;

    private void Confirm() => Calls.Add("confirm");

    private void Choose(int choice) => Calls.Add($"choose {choice}");

    private void Switched(bool isOn) => Calls.Add($"switched {isOn}");
}

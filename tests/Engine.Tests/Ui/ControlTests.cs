/*
 * Plays pointer gestures on buttons, toggles and sliders and checks what they report and how they
 * look. Handlers write to the diary, and Saw compares it after each gesture, so an unwanted report
 * fails a test just as a missing one does.
 */
namespace Yorunami.Engine.Tests;

public class ControlTests : CanvasTest
{
    [Fact]
    public void AButtonThatIsNotInteractableSwallowsTheClick()
    {
        var outer = Box("outer").Add<Button>();
        var inner = Box("inner", parent: outer.Owner).Add<Button>();
        outer.Clicked.Add(Note("outer"));
        inner.Clicked.Add(Note("inner"));
        inner.Interactable = false;
        // The inner button takes the tap without a click, and the outer one behind it must not get
        // it either.
        Tap();
        Saw();
        inner.Interactable = true;
        Host.Run(1);
        Tap();
        Saw("inner");
    }

    [Fact]
    public void APressedButtonIsDrawnSmallerButKeepsItsEdge()
    {
        Box("button", 200, 60).Add<Button>().Clicked.Add(Note("click"));
        // The button reaches to 100 but shrinks to 95 while pressed. The pointer at 99 is then
        // outside the drawing, yet the release must still click.
        Press(99, 0);
        Host.Run(0.1);
        Assert.Equal(190, Draw().Bounds.Width, 0.01f);
        Release();
        Saw("click");
        Host.Run(0.2);
        Assert.Equal(200, Draw().Bounds.Width, 0.01f);
    }

    [Fact]
    public void AHoveredButtonGetsTheSameLightOnEveryColour()
    {
        Box("button").Add<Button>().Get<Image>()!.Color = Color.FromRgb(0xFF4468);
        MoveTo(0, 0);
        Host.Run(0.2);
        // The light is a last quad with equal red, green and blue and a zero alpha byte, so it
        // holds nothing of the button's own colour.
        Assert.Equal(0x0F0F0Fu, Draw().Vertices[^1].Color);
    }

    [Fact]
    public void InAGroupTheOldToggleIsToldFirstAndTheLastStaysOn()
    {
        var group = Root.Add<ToggleGroup>();
        var a = Box("a", at: new(-200, 0)).Add<Toggle>();
        var b = Box("b").Add<Toggle>();
        a.Group = group;
        b.Group = group;
        // Set before the handlers are added, so this change leaves no entry.
        a.IsOn = true;
        b.OnMark = Box("mark", parent: b.Owner);
        a.Changed.Add(on => Diary.Add($"a {on} while b {b.IsOn}"));
        b.Changed.Add(on => Diary.Add($"b {on}"));
        Tap();
        Saw("a False while b True", "b True");
        Host.Run(1);
        // While the group does not allow none, a tap on the chosen toggle changes nothing and
        // reports nothing.
        Tap();
        b.IsOn = true;
        Saw();
        // Choosing a silently still turns b off and hides its mark.
        a.SetSilently(true);
        Saw();
        Assert.False(b.IsOn || b.OnMark.ActiveSelf);
        group.AllowsNone = true;
        Tap(-200);
        Assert.Null(group.Chosen);
    }

    [Fact]
    public void ASliderFollowsThePointerAndReportsOnlyChanges()
    {
        var slider = Box("slider", 200, 40).Add<Slider>();
        slider.Max = 10;
        slider.WholeNumbers = true;
        slider.Handle = Box("knob", 20, 20, slider.Owner).Transform;
        slider.Changed.Add(value => Diary.Add($"{value}"));
        // On a track from -100 to 100, 42 is 7.1 of 10, which rounds to 7 and puts the knob at 40.
        Press(42);
        Assert.Equal(40, slider.Handle.LocalPosition.X, 0.01f);
        MoveTo(500, 0);
        // Both moves are held at 10, so only the first is reported; likewise -4 becomes 0 below.
        MoveTo(600, 0);
        Release();
        slider.SetSilently(3);
        slider.Value = 3;
        slider.Value = -4;
        Saw("7", "10", "0");
    }

    [Fact]
    public void ACopiedControlKeepsItsValueAndReportsNothing()
    {
        var slider = Box("slider").Add<Slider>();
        slider.Max = 50;
        slider.Value = 30;
        var field = slider.Owner.Add<InputField>();
        field.Text = "abc";
        var copy = slider.Owner.Copy(Root);
        Assert.Equal((30, "abc"), (copy.Get<Slider>()!.Value, copy.Get<InputField>()!.Text));
    }
}

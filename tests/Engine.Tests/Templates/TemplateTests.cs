/*
 * Builds objects from XML templates and checks their fields, wiring, placement, nesting, clips and
 * error messages. The class is itself the finder that the engine asks for assets, so a template
 * made with Register can be named by others, while one made with Parse is known only to its test.
 * Most tests parse a text, call Copy and look at the resulting tree. Many end by checking that the
 * host has logged no errors, because faults in a template are logged and not thrown.
 */
namespace Yorunami.Engine.Tests;

public sealed class TemplateTests : HostTest, IAssetFinder
{
    private readonly Dictionary<string, Template> others = [];

    public TemplateTests() => Resources.Downloaded = this;

    /// <summary>
    /// An unknown path gives null, and so does a known one when the asset asked for is not a
    /// template.
    /// </summary>
    T? IAssetFinder.Find<T>(string path) where T : class => others.GetValueOrDefault(path) as T;

    [Fact]
    public void EveryCopyIsFilledAndWiredToItsOwnObjectsBeforeItsFirstHook()
    {
        var row = Register("Lists/Row", "<Object/>");
        // The language turns a key into its capitals, so "HELLO" and "YES" prove that a text was
        // looked up and not taken as written.
        Template.Language = key => key.ToUpperInvariant();
        var template = Parse("""
            <Form caption="@hello" ease="outback" tint="#F00" points="1 2, 3 4" lines="list/*" target="list/b" row="Lists/Row">
              <Object name="list"><Text name="a" key="yes" size="31"/><Text name="b"/><Button name="okBtn" with="Text"/></Object>
            </Form>
            """);

        // The first copy is made and ignored, so that the second would show wiring that leads back
        // into an earlier one.
        template.Copy();
        var copy = template.Copy();

        var form = copy.Get<Form>()!;
        Assert.Equal(("Test(Clone)", "HELLO"), (copy.Name, form.CaptionWhenCreated));
        Assert.Equal((Ease.OutBack, new Color(1, 0, 0)), (form.ease, form.tint));
        Assert.Equal([new(1, 2), new(3, 4)], form.points);
        Assert.Equal(copy.GetAllInTree<Text>(), form.lines);
        Assert.Equal(("YES", 31), (form.lines[0].Value, form.lines[0].Style.Size));
        Assert.Same(copy.Find("list/b"), form.target);
        Assert.Same(copy.Find("list/okBtn"), form.okBtn.Owner);
        Assert.Same(row, form.row);
        Assert.Empty(Host.Errors);
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("<Text name='hint'/>", true)]
    public void ANullablePartIsWiredWhereThereIsOne(string hint, bool isThere)
    {
        var copy = Parse($"<Form><Button name='okBtn'/>{hint}</Form>").Copy();

        Assert.Equal(isThere, copy.Get<Form>()!.hint is not null);
        // Leaving hint out must not be logged, whereas okBtn has to be there in both cases.
        Assert.Empty(Host.Errors);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(30)]
    public void ACopyIsWholeHoweverFarTheGradualReadingHasCome(int frames)
    {
        var names = Enumerable.Range(0, 2000).Select(number => $"row{number}").ToList();
        Register("Lists/Row", """<Object><Text name="label" size="31"/></Object>""");
        // A dot in the element's name stands for the slash in the path, so Lists.Row finds
        // "Lists/Row".
        var template = Parse($"<Object>{string.Concat(names.Select(name => $"<Lists.Row name='{name}'/>"))}</Object>");

        template.PrepareGradually();
        // The copy is asked for before, shortly after and well after the gradual work begins. Copy
        // has to complete whatever is still undone and keep the 2000 rows in order.
        Host.StepFrames(frames);
        var copy = template.Copy();

        Assert.Equal(names, copy.Children.Select(row => row.Name));
        Assert.All(copy.Children, row => Assert.Equal(31, row.Find("label")!.Get<Text>()!.Style.Size));
        Assert.Empty(Host.Errors);
    }

    [Fact]
    public void HandlersReachTheNearestMethodAboveWithTheirArgumentOrTheSignalsValue()
    {
        var copy = Parse("""<Form><Button name="okBtn" Clicked="Confirm; Choose(2)"/><Toggle Changed="Switched"/></Form>""")
            .Copy();
        var form = copy.Get<Form>()!;

        form.okBtn.Clicked.Invoke();
        copy.GetInTree<Toggle>()!.IsOn = true;

        // Two calls in one attribute run in the order written, and 2 comes from the text. Switched
        // has no argument there, so it receives the value of the signal.
        Assert.Equal(["confirm", "choose 2", "switched True"], form.Calls);
    }

    // The parent is written 200 x 100 and then grows to 400 x 300. Expected: left, top, width, height within it.
    [Theory]
    [InlineData("at='10 20 50 30'", 10, 20, 50, 30)]
    [InlineData("at='10 20 50 30' pivot='left top'", 10, 20, 50, 30)]
    [InlineData("anchor='right bottom' at='10 20 50 30'", 210, 220, 50, 30)]
    [InlineData("at='10 20 50 30' anchor='wide middle'", 10, 120, 250, 30)]
    [InlineData("at='50 30'", 175, 135, 50, 30)]
    [InlineData("at='fill 1 2 3 4'", 1, 2, 396, 294)]
    public void PlacesCountFromTheUpperLeftAndFollowTheirAnchors(string place, float left, float top, float width, float height)
    {
        var parent = Parse($"<Object at='200 100' pivot='left top'><Object {place}/></Object>").Copy();
        // The growth of 200 each way shows the anchors. The right bottom one moves 10, 20 to 210,
        // 220, while the wide middle one widens 50 to 250 and lowers 20 by half the growth to 120.
        parent.Transform.Size = new Vector2(400, 300);

        var child = parent.Children[0].Transform;
        // The rectangle counts from the child's own pivot and y runs upwards, so the upper left
        // corner is the position plus X and Max.Y, and the top is its negative.
        var corner = child.LocalPosition.AsVector2() + new Vector2(child.Rect.X, child.Rect.Max.Y);
        Assert.Equal(new Rect(left, top, width, height), new Rect(corner.X, -corner.Y, child.Width, child.Height));
    }

    [Fact]
    public void ANestedTemplateTakesChangedValuesStylesAndAddedChildren()
    {
        Register("Parts/Knob", """
            <Button at="100 40"><Text name="label" at="10 0 80 40" anchor="wide" text="old" size="12"/></Button>
            """);
        var copy = Parse("""
            <Form>
              <Style name="big" size="40" rim="3"/>
              <Parts.Knob name="okBtn" at="0 0 300 40" label.text="new" Clicked="Confirm">
                <Set path="label" style="big" rim="5"><Object name="added"/></Set>
              </Parts.Knob>
            </Form>
            """).Copy();

        var label = copy.GetInTree<Text>()!;
        // The button grows from 100 to 300, and the wide label with it from 80 to 280. The style's
        // size 40 beats the template's 12, and the rim 5 written beside the style beats the
        // style's 3.
        Assert.Equal(("new", 40, 5, 280), (label.Value, label.Style.Size, label.Style.Rim, label.Transform.Width));
        Assert.NotNull(copy.Find("okBtn/label/added"));
        Assert.Empty(Host.Errors);
    }

    [Fact]
    public void AClipMovesFromWhereTheObjectIsPlacedAndCallsItsEvents()
    {
        // The track names okBtn alone although the button lies inside "box", so the path must be
        // found deeper in the tree. The test never starts the clip, which has to play by itself.
        var copy = Parse("""
            <Form at="200 100">
              <Object name="box"><Button name="okBtn" at="0 0 20 20"/></Object>
              <Clip name="drop"><Track path="okBtn" y="0: -40, 1: 0"/><Event time="0.5" call="Confirm"/></Clip>
            </Form>
            """).Copy();

        Host.Run(0.75);

        Assert.Equal(0, copy.Find("box/okBtn")!.Transform.AnchoredPosition.Y, tolerance: 1.5);
        // At 0.75 seconds the event at 0.5 has passed and must have been called just once.
        Assert.Equal(["confirm"], copy.Get<Form>()!.Calls);
    }

    [Theory]
    [InlineData("<Nonsense/>", "there is no component Nonsense")]
    [InlineData("<Image colour='#FFF'/>", "'colour' is no member of Image")]
    [InlineData("<Image at='1 2 3'/>", "a place is")]
    [InlineData("<Image color='mauve-ish'/>", "is no colour")]
    [InlineData("<Image sprite='ui/nothing'/>", "there is no Sprite 'ui/nothing'")]
    [InlineData("<Text key='unknown'/>", "there is no text 'unknown'")]
    [InlineData("<Text style='unknown'/>", "there is no style 'unknown'")]
    [InlineData("<Button Clicked='Choose'/>", "a method that fits 'Choose'")]
    [InlineData("<Form/>", "Form.okBtn is left unwired")]
    [InlineData("<Form okBtn='after'/>", "'after' has no Button")]
    [InlineData("<Use template='Lost'/>", "there is no template 'Lost'")]
    [InlineData("<Use template='Test'/>", "contains itself")]
    [InlineData("<Clip name='c'><Track x='0'/></Clip>", "is no key")]
    [InlineData("<Clip name='c'><Event time='0' call='Confrim'/></Clip>", "has a method 'Confrim'")]
    public void AFaultIsLoggedOnceWithItsLineAndTheRestIsBuilt(string element, string fault)
    {
        // No key has a text here, which the case of the unknown key needs.
        Template.Language = _ => null;
        var template = Register("Test", $"<Object>\n{element}\n<Text name='after' text='fine'/></Object>");

        template.Copy();
        var copy = template.Copy();

        // Two copies are made but one error is expected, so a fault must not be repeated with each
        // copy.
        var logged = Assert.Single(Host.Errors).Text;
        Assert.StartsWith("Test.xml(2): ", logged);
        Assert.Contains(fault, logged);
        // Check must report the same message as the log, without another copy being made by the
        // test.
        Assert.Equal([logged], template.Check());
        Assert.Equal("fine", copy.Find("after")!.Get<Text>()!.Value);
    }

    [Fact]
    public void ADevelopmentBuildShowsAStandInForAMissingPicture()
    {
        using var development = new HeadlessHost(Host.Options with { MarksMissingPictures = true });

        // The same sprite path is a logged fault under the default options, as the cases above
        // show.
        Assert.NotNull(Parse("<Image sprite='ui/nothing'/>").Copy().Get<Image>()!.Sprite);
    }

    [Fact]
    public void ASceneBecomesRootObjects()
    {
        // The outer object serves only as a wrapper, and its children become the roots.
        Parse("<Object><Object name='a'/><Object name='b'/></Object>").CopyAsScene();

        Assert.Equal(["a", "b"], Scenes.Roots.Select(root => root.Name));
    }

    /// <summary>
    /// The file name is the source of the name "Test(Clone)" and of the prefix in error messages.
    /// </summary>
    private static Template Parse(string xml) => new("Test.xml", xml);

    /// <summary>
    /// The key has no extension, as templates refer to each other without one. The assignment
    /// yields the new template, so a caller can keep it.
    /// </summary>
    private Template Register(string path, string xml) => others[path] = new Template(path + Template.Extension, xml);
}

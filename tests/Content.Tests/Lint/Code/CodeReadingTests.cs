/*
 * Reads this test assembly's own compiled code, narrowed to the classes nested below, and runs the
 * lints on it. The samples are there to be read, not run, so each text, call and attribute in them
 * is test data: a change there can change an expected list. Keys and Paths serve the tests of text
 * flow, the screens the one about ways in, and Keeper the one about unused members.
 */
namespace Yorunami.Content.Tests;

/// <summary>Tries on the samples below how the lints read code.</summary>
public class CodeReadingTests
{
    /// <summary>
    /// The full name of a nested type has a slash after its outer class. Classes that the compiler
    /// makes for lambdas and iterators are nested too, so their code is kept.
    /// </summary>
    private static readonly CompiledCode Samples = new(
        typeof(CodeReadingTests).Assembly.Location, type => type.FullName.Contains(nameof(CodeReadingTests) + "/"));

    [Fact]
    public void AKeyIsFollowedHoweverItTravels() => Assert.Equal(
        ["array", "constant", "default", "field", "helper", "lambda", "no", "override", "routine", "tuple", "yes"],
        LanguageLint.KeysOf(new TextFlow(Samples)).Select(key => key.Value).Distinct().Order());

    /// <summary>
    /// "Any/Shape" is known because it reaches a Load of a Template through a helper, "Listed" by
    /// its form alone, as it only goes into a list. The constant's value has to sort between the
    /// two.
    /// </summary>
    [Fact]
    public void ATemplateIsKnownByItsLoadingOrItsLooks() => Assert.Equal(
        ["Any/Shape", PrefabPaths.FRIEND_PANEL_PATH, "Game/Shop/prefab/Listed"],
        TemplateLint.RequiredPaths(new TextFlow(Samples)).Select(path => path.Value).Order());

    [Fact]
    public void AScreenNeedsACallThatCanHappen()
    {
        var reach = new Reach(Samples, new Dictionary<string, string>
        {
            ["A/First"] = """<FirstScreen><Button Clicked="OnNext"/></FirstScreen>""",
            ["A/Second"] = "<SecondScreen/>",
            ["A/Lost"] = "<LostScreen/>",
            ["A/Hidden"] = """<HiddenScreen><Use template="A/Behind"/></HiddenScreen>""",
            ["A/Behind"] = "<BehindScreen/>",
        });
        reach.From(["A/First"]);

        var findings = WayInLint.Findings(Samples, reach, type => type.Name.EndsWith("Screen"));

        // SecondScreen is reached through OnNext although it is marked as having no way in.
        // LostScreen is opened only by OnNothing, which nobody calls. HiddenScreen is marked
        // rightly, and BehindScreen, used only by it, isn't reported.
        Assert.Equal(["SecondScreen: it has", "LostScreen: nothing "], findings.Select(finding => finding[..20]));
    }

    [Fact]
    public void AMemberIsUsedOrListed()
    {
        var reach = new Reach(Samples, new Dictionary<string, string>
        {
            ["A/Shop"] = """<Keeper mood="merry"><Button Clicked="OnSell"/></Keeper>""",
        });
        reach.From(["A/Shop"]);

        // OnSell is listed as unused but the button calls it, so the entry is reported. Lend is
        // excused by the list, and Note with it, while Haggle is neither used nor listed.
        var findings = MemberLint.Findings(Samples, reach, ["Keeper: OnSell Lend # why"]).Where(each => each.Contains("Keeper"));

        Assert.Equal(
            ["Client/unused.txt: Keeper.OnSell", "Keeper.Haggle: nothing"],
            findings.Select(finding => string.Join(' ', finding.Split(' ')[..2])));
    }

    private class Keys
    {
        private const string Constant = "constant";
        private static readonly string[] Listed = ["array"];
        private readonly string kept = "field";

        protected virtual string Title => "";

        public IEnumerable<Action> Use(bool flag, int index)
        {
            var (key, other) = Pair();
            Ask("helper", "a plain text");
            Ask(flag ? "yes" : "no", other, Constant);
            Ask(Listed[index], "prefix" + index, kept);
            Ask(key, "", Title);
            // The text "another caller's" is no key, yet it passes through the same helper as a
            // value that is used as one. The flow must not mix up the two calls.
            Ask("prefix" + index, Same("another caller's"), Same(other));
            // One variable outlives the yield and the other is captured by the lambda, so the
            // compiler turns both into fields of classes it makes.
            var (late, captured) = ("routine", "lambda");
            yield return () => LanguageManager.Get(captured, "a value");
            LanguageManager.Get(late);
        }

        private static (string, string) Pair() => ("tuple", "its neighbour");

        private static string Same(string text) => text;

        /// <summary>
        /// The compiler writes an omitted default into each call, so "default" is found at the
        /// callers.
        /// </summary>
        private static string Ask(string key, string text, string cancel = "default") =>
            LanguageManager.Get(key) + text + LanguageManager.Get(cancel);
    }

    private sealed class MoreKeys : Keys
    {
        protected override string Title => "override";
    }

    private static class Paths
    {
        public static void Use(List<string> list)
        {
            Load("Any/Shape");
            Load(PrefabPaths.FRIEND_PANEL_PATH);
            list.Add("Game/Shop/prefab/Listed");
        }

        public static void Load(string path) => ResoucesManage.Load<Template>(path);
    }

    private sealed class FirstScreen
    {
        public void OnNext() => SecondScreen.Open();

        public void OnNothing() => LostScreen.Open();
    }

    [NoWayIn("Once true")]
    private sealed class SecondScreen
    {
        public static void Open() => Console.Write("A/Second");
    }

    private sealed class LostScreen
    {
        public static void Open() => Console.Write("A/Lost");
    }

    [NoWayIn("By design")]
    private sealed class HiddenScreen;

    private sealed class BehindScreen;

    private sealed class Keeper
    {
        public string Mood { get; set; } = "";

        public void OnSell() => Pack();

        public void Pack() { }

        public void Lend() => Note();

        public void Note() { }

        public void Haggle() { }
    }
}

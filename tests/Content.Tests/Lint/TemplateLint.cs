namespace Yorunami.Content.Tests;

public sealed class TemplateLint : ContentLint
{
    private const string Folder = "Templates/";

    private static readonly List<string> Files = Content.Files(Folder, "*.xml");

    /// <summary>Screens that the code offers a way to, but that this game doesn't have.</summary>
    private static readonly string[] Absent =
    [
        "Game/ArenaStandbyUI/UIPrefab/ArenaTeamUI",
        "Game/Shop/prefab/CommonShopUI",
        "Game/Unit/UIPrefab/UnitAttributeUI",

        PrefabPaths.UNIT_INDEX_PANEL_PATH,

        PrefabPaths.UNIT_COMPOSE_UI_PATH,

        PrefabPaths.UNIT_EVOLUTION_UI_PATH,

        PrefabPaths.UNIT_AWAKE_UI_PATH,

        PrefabPaths.UNIT_UI_NEW_PATH,

        PrefabPaths.UNIT_STANDBY_UI_PATH,

        PrefabPaths.MAPWORLD_QUEST_SCRIPT_PATH,

        PrefabPaths.MAPSPECIAL_QUEST_PATH,

        PrefabPaths.GACHA_UI_PATH,

        PrefabPaths.SHOP_PANEL_PATH,

        PrefabPaths.MISSION,

        PrefabPaths.MYPAGE_PRESENT_BOX_PATH,

        PrefabPaths.SETTING_PANEL_PATH,

        PrefabPaths.STORY_LOG_PATH,

        PrefabPaths.GUILD_CONTROL_PATH,

        PrefabPaths.BATTLE_MODE_SELECT_UI_NEW_PATH,

        PrefabPaths.ARENA_STANDBY_UI_PATH,

        PrefabPaths.PVP_2V2_STANDBY_UI_PATH,

        PrefabPaths.PVP_RW_END_REWARD_UI_PATH,
    ];

    [Fact]
    public void EveryTemplateIsSound() => Report(Files.Where(file => !IsStyleSheet(file)).SelectMany(FaultsOf));

    [Fact]
    public void WhatShipsWithTheProgramNeedsNoDownload()
    {
        var builtIn = Files.Where(file => !IsStyleSheet(file) && Resources.BuiltIn<Template>(PathOf(file)) != null).ToList();
        var known = builtIn.SelectMany(FaultsOf).ToList();

        // A new host, so that no template remembers what it has found.
        using var offline = new HeadlessHost();
        Report(builtIn.SelectMany(FaultsOf).Except(known).Select(fault => fault + " before the first download"));
    }

    [Fact]
    public void EveryTemplateThatTheCodeNamesExists() => Report(
        from path in PathsInCode()
        where path.Value.Contains("refab/") && !IsPrefix(path.Value) && !Absent.Contains(path.Value)
        where Resources.Find<Template>(path.Value) == null
        select $"{path.Place}: there is no template {path.Value}");

    [Fact]
    public void WhatIsListedAsAbsentIsAbsent() => Assert.DoesNotContain(Absent, path => Resources.Find<Template>(path) != null);

    [Fact]
    public void EveryTemplateHasAWayIn()
    {
        var inCode = PathsInCode().Select(path => path.Value).Except(["Game/"]).ToList();
        var inTemplates = Matches(Files, @"[""<]([\w/.-]+)").Select(word => word.Value.Replace('.', '/')).ToHashSet();
        var inTables = Matches(Content.Files("Tables", "*.csv"), @"([\w-]+)").Select(word => word.Value).ToHashSet();

        // The kit is there to choose from, and the notice of the service's end waits for that day.
        Report(
            from file in Files
            let path = PathOf(file)
            where !path.StartsWith("Kit/") && path != PrefabPaths.OUT_SERVICE_PATH
            where !inTemplates.Contains(path) && !inTables.Contains(ResourcePaths.NameOf(path))
            where !inCode.Exists(named => named == path || (IsPrefix(named) && path.StartsWith(named)))
            select $"{file}(1): no code, table or other template leads here");
    }

    [Fact]
    public void EveryScreenHasATemplate()
    {
        var words = Matches(Files, @"(\b[A-Z]\w+)").Concat(InCode(@"(?:Add|Open|InstantiateStackView)<(\w+)>"))
            .Select(word => word.Value);
        var screens = typeof(GameView).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(GameView)) && type.IsSealed);
        Report(screens.Select(type => type.Name).Except(words).Select(name => $"{name}: nothing ever makes this screen"));
    }

    private static string PathOf(string file) => ResourcePaths.FromDisk(file[Folder.Length..^Template.Extension.Length]);

    private static bool IsStyleSheet(string file) => PathOf(file) == "Kit/Styles";

    private static bool IsPrefix(string path) => path[^1] is '/' or '_';

    private static IEnumerable<string> FaultsOf(string file) =>
        new Template(PathOf(file) + Template.Extension, Content.ReadText(file)).Check().Select(fault => Folder + fault);

    /// <summary>Written paths, and the constants that are really used.</summary>
    private static IEnumerable<(string Value, string Place)> PathsInCode() =>
        InCode(@"""(\w+/[\w/]*)[""{]").Where(path => !path.Place.Contains(nameof(PrefabPaths)))
            .Concat(ConstantsInUse(typeof(PrefabPaths)));
}

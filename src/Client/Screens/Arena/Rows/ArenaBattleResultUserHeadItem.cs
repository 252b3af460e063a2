namespace Yorunami.Client;

/// <summary>Shows the face and name of an arena opponent. A tap opens their profile.</summary>
public sealed class ArenaBattleResultUserHeadItem : Component
{
    private const int LongestName = 6;

    [Wired] public GameImage headIcon = null!;
    [Wired] public Text nameTxt = null!;

    /// <summary>The icon of the opponent's arena class, or null where the template shows none.</summary>
    public GameImage? classIcon;

    public ArenaPlayerData? data { get; private set; }

    public static void ShowAll(List<ArenaBattleResultUserHeadItem> heads, List<ArenaPlayerData> opponents)
    {
        foreach (var (index, head) in heads.Index())
        {
            head.Owner.SetActive(index < opponents.Count);
            head.SetData(opponents.ElementAtOrDefault(index));
        }
    }

    public void SetData(ArenaPlayerData? opponent)
    {
        data = opponent;
        if (opponent is null) return;
        UIIconFactory.GetUserIcon(opponent.snsIconUrl, headIcon, opponent.gender);
        nameTxt.Value = opponent.name.Length > LongestName ? opponent.name[..LongestName] + "…" : opponent.name;
        if (classIcon != null) UIIconFactory.GetArenaClassIcon(opponent.arenaClass, classIcon);
    }

    public void OnClickEvent()
    {
        if (data is null) return;
        UiSound.Tap();

        // The server can't be asked about a computer.
        var isComputer = data.playerId < 1;
        if (isComputer)
        {
            var profile = new ChatPlayerInfo();
            profile.CreateOfArenaPlayerData(data); // Despite its name, this fills the existing profile.
            ShowProfile(profile);
            return;
        }

        Log.Warning("请求玩家详细数据:" + data.playerId);
        this.Ask<ArenaViewPlayerDataApi>(request => request.Request(data.arenaClass, data.playerId))
            .Then(answer => ShowProfile(answer.Profile));
    }

    private static void ShowProfile(ChatPlayerInfo profile) =>
        InstantiateController.Open<ArenaViewPlayerUI>(PrefabPaths.ARENA_VIEW_PLAYER_UI_PATH, view => view.SetData(profile));
}

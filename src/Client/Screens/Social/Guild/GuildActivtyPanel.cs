namespace Yorunami.Client;

/// <summary>What a guild does together: the poster of the raid event, which leads there.</summary>
public sealed class GuildActivtyPanel : Component
{
    [Wired] public SceneObject grid = null!, item = null!;

    protected override void OnStarted() => Init();

    private void Init()
    {
        var entry = item.Copy(grid);
        entry.SetActive(true);
        entry.Add<MItem>();
    }

    public sealed class MItem : Component
    {
        public Button btn { get; private set; } = null!;

        protected override void OnCreated()
        {
            btn = Owner.Find("pic")!.GetOrAdd<Button>();
            btn.Clicked.Add(Owner.Get<RaidNight>()!.Enter);
            var banners = DataManage.GetInstance().advertServiceDataList;
            if (banners?.Find(banner => banner.name == ActivityList.RaidBanner) is { } record)
                UIIconFactory.GetAdvertItemIcon(record, btn.Get<GameImage>()!);
        }
    }
}

/*
 * Copies the poster's template into the grid when the panel starts, and the copy's MItem connects
 * the tap to the raid and looks up the banner's picture.
 */
namespace Yorunami.Client;

/// <summary>The tab with the poster of the raid event. A tap on the poster opens the raid.</summary>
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
            // If the list is null or has no banner of this name, the template's picture stays.
            if (banners?.Find(banner => banner.name == ActivityList.RaidBanner) is { } record)
                UIIconFactory.GetAdvertItemIcon(record, btn.Get<GameImage>()!);
        }
    }
}

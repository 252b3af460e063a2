/*
 * Works on its own copy of the radio's country and genre, which is taken on opening and handed to
 * AutoPlay on closing. Clicks on rows change only this copy and the marks, so the radio goes on as
 * before until then. Choosing a country builds the genre column anew, and that in turn chooses a
 * genre, so both fields fit the rows shown.
 */
using static Yorunami.Client.MusicManager;

namespace Yorunami.Client;

/// <summary>
/// A popup to choose what the radio plays. One column has the countries, the other one the genres of the chosen country. The
/// choice takes effect when the popup is closed.
/// </summary>
public sealed class MusicStyleUI : PopupView
{
    // All countries together, and the two from which the catalogue has tracks.
    private static readonly IReadOnlyList<string> firstStyle = [allCountryKey, "JP", "US"];

    [Wired] public SceneObject AreaFirst = null!, AreaSecound = null!;

    private readonly List<MusicMuneFirstItem> firstItemList = [];
    private readonly List<MusicMuneSecoundItem> secoundItemList = [];
    private string country = allCountryKey;
    private int genreIndex;

    protected override void OnOpening() => initInfo();

    /// <summary>
    /// This runs even if nothing was changed, so closing the popup stores the radio as the player's
    /// choice and tries to turn it on.
    /// </summary>
    protected override void OnClosed() =>
        MusicManager.GetInstance().AutoPlay(MusicStyle.music, autoSaveStyle: true, country, genreIndex);

    private void initInfo()
    {
        initData();
        initFirstItem();
    }

    private void initData()
    {
        country = MusicManager.GetInstance().curCountryKey;
        genreIndex = MusicManager.GetInstance().curGenreIndex;
    }

    private void initFirstItem()
    {
        clearFirstItems();
        foreach (var key in firstStyle) addFirstItem(key);
        // Acts like a click, to mark the current country and fill the genre column. The country
        // rows must exist by now.
        OnFirstClick(country);
    }

    private void clearFirstItems()
    {
        firstItemList.ForEach(row => row.Owner.Destroy());
        firstItemList.Clear();
    }

    private void clearSecoundItems()
    {
        secoundItemList.ForEach(row => row.Owner.Destroy());
        secoundItemList.Clear();
    }

    private void addFirstItem(string key)
    {
        var row = ResoucesManage.LoadPrefab<MusicMuneFirstItem>(PrefabPaths.MUSIC_MENU_FIRST, AreaFirst)!;
        row.setStyle(key);
        row.callBack = OnFirstClick;
        firstItemList.Add(row);
    }

    private void OnFirstClick(string chosen)
    {
        country = chosen;
        firstItemList.ForEach(row => row.isSelect = row.type == country);
        initSecoundItem();
    }

    private void initSecoundItem()
    {
        clearSecoundItems();
        var genres = MasterDataManage.All<MMusicStyle>().Where(genre => genre.country == country)
            .Select(genre => genre.genreIndex).Prepend(allGenerIndex).ToList();
        genres.ForEach(addSecoundItem);
        // The genre is kept if the new country has it too. With genre 3 chosen, a country that has
        // only 1 and 2 falls back to allGenerIndex, whose row is added for each country.
        OnsecoundClick(genres.Contains(genreIndex) ? genreIndex : allGenerIndex);
    }

    private void addSecoundItem(int genre)
    {
        var row = ResoucesManage.LoadPrefab<MusicMuneSecoundItem>(PrefabPaths.MUSIC_MENU_SECOND, AreaSecound)!;
        row.setStyle(genre);
        row.count.Show(MusicManager.GetInstance().GetMusicList(country, genre).Count);
        row.callBack = OnsecoundClick;
        secoundItemList.Add(row);
    }

    private void OnsecoundClick(int chosen)
    {
        genreIndex = chosen;
        secoundItemList.ForEach(row => row.isSelect = row.genreIndex == genreIndex);
    }
}

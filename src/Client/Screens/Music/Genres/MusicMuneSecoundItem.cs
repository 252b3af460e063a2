namespace Yorunami.Client;

/// <summary>A row in the list of the radio's genres, with the number of tracks.</summary>
public sealed class MusicMuneSecoundItem : MusicMenuRow
{
    [Wired] public Counter count = null!;

    /// <summary>Called with the genre's number when the row is tapped.</summary>
    public Action<int>? callBack { get; set; }

    /// <summary>The number of the genre that the row shows.</summary>
    public int genreIndex { get; private set; }

    public void setStyle(int index)
    {
        genreIndex = index;
        ShowName(MusicManager.GetInstance().GetGenreIndexName(index));
    }

    protected override void Choose() => callBack?.Invoke(genreIndex);
}

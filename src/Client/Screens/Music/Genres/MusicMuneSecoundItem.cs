namespace Yorunami.Client;

/// <summary>A row in the list of the radio's genres, with the number of tracks.</summary>
public sealed class MusicMuneSecoundItem : MusicMenuRow
{
    [Wired] public Counter count = null!;

    public Action<int>? callBack { get; set; }

    public int genreIndex { get; private set; }

    public void setStyle(int index)
    {
        genreIndex = index;
        ShowName(MusicManager.GetInstance().GetGenreIndexName(index));
    }

    protected override void Choose() => callBack?.Invoke(genreIndex);
}

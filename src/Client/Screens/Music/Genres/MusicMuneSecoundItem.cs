namespace Yorunami.Client;

/// <summary>A genre of the genre menu, with the number of its tracks.</summary>
public sealed class MusicMuneSecoundItem : MusicMenuRow
{
    [Wired] public Counter count = null!;

    public Action<int>? callBack { get; set; }
    public int genreIndex { get; private set; }

    public void setStyle(int index) => ShowName(MusicManager.GetInstance().GetGenreIndexName(genreIndex = index));

    protected override void Choose() => callBack?.Invoke(genreIndex);
}

namespace Yorunami.Client;

/// <summary>A row in the list of countries or of genres.</summary>
public abstract class MusicMenuRow : Component
{
    [Wired] public Image imgSelect = null!;
    [Wired] public Text txStyle = null!, txStyleSelected = null!;

    public bool isSelect
    {
        get => imgSelect.Owner.ActiveSelf;
        set
        {
            // The chosen row's text, txStyleSelected, is a part of imgSelect.
            imgSelect.Owner.SetActive(value);
            txStyle.Owner.SetActive(!value);
        }
    }

    public void onClick()
    {
        UiSound.Select();
        Choose();
    }

    protected abstract void Choose();

    protected void ShowName(string name)
    {
        txStyle.Value = name;
        txStyleSelected.Value = name;
    }
}

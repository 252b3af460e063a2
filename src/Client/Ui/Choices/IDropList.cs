namespace Yorunami.Client;

/// <summary>A list of choices that opens over its view. The back key closes the list before the view.</summary>
public interface IDropList
{
    bool isOpen { get; }

    void CloseList();
}

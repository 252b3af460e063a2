namespace Yorunami.Client;

public enum GameInitStep
{
    /// <summary>A step is running. When it has ended, it sets the next one.</summary>
    Wait = 0,
    ShowLogo = 1,
    ShowTreaty = 2,
    CheckMaintenance = 3,
    ShowLoading = 4,
    DownLoadResources = 5,
    FirstAllDonwload = 6,
    DonwloadNovraSound = 7,
    InitGameResources = 98,
    InitNetwork = 99,
    Finish = 100,
}

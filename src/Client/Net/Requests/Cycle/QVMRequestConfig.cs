namespace Yorunami.Client;

public static class QVMRequestConfig
{
    // By it the server knows this run's chat and PVP connections for those of the player who has logged in.
    private static readonly PerHost<string> Mark = new(QVMRequest.NewMark);

    public static QVMRequest InitQVMConfig() => new() { Id = NewId(), Client = Device.PlatformName };

    public static string NewId() => QVMRequest.NewId(Mark.Value);
}

namespace Yorunami.Client;

public static class QVMRequestConfig
{
    // The first half of each id in this run. By it the server knows which player a chat or PVP connection belongs to.
    private static readonly PerHost<string> Mark = new(QVMRequest.NewMark);

    public static QVMRequest InitQVMConfig() => new() { Id = NewId(), Client = Device.PlatformName };

    public static string NewId() => QVMRequest.NewId(Mark.Value);
}

namespace Yorunami.Client;

public static class QVMRequestConfig
{
    public static QVMRequest InitQVMConfig() => new() { Client = Device.PlatformName };
}

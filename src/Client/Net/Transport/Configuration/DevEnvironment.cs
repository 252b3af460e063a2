namespace Yorunami.Client;

/// <summary>Each environment has its own server addresses in the service configuration.</summary>
public enum DevEnvironment
{
    Dev_CH = 1,
    Dev_JP = 2,
    Dev_JP_DATA = 3,
    Dev_CH_CST = 4,
    Pro = 5,
    Stg = 6,
    Stgch = 7,
    Proch = 8,
    APPCheck = 9,
}

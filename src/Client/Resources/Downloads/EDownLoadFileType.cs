/*
 * Numbers four kinds of file from 1, so the default value 0 names none.
 */
namespace Yorunami.Client;

public enum EDownLoadFileType
{
    assetBundle = 1,
    texture,
    sound,
    text,
}

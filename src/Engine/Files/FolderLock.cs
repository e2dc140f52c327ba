namespace Velmoria.Engine;

/// <summary>Keeps a folder for one program at a time. The system lets go of it when the program ends, however that happens.</summary>
public sealed class FolderLock : IDisposable
{
    readonly FileStream? file;

    FolderLock(FileStream? file) => this.file = file;

    /// <summary>Null when another program holds the folder.</summary>
    public static FolderLock? Take(string folder)
    {
        try
        {
            return new(new FileStream(Path.Combine(folder, "running.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException e) when (IsHeld(e))
        {
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A folder in which nothing can be written needs no lock.
            return new(null);
        }
    }

    /// <summary>The answers of Windows, Linux and macOS for a file that somebody else has locked.</summary>
    static bool IsHeld(IOException e) => e.HResult is unchecked((int)0x80070020) or 11 or 35;

    public void Dispose() => file?.Dispose();
}

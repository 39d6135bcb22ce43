namespace Qinglan;

/// <summary>Received bytes that have not been cut into frames yet.</summary>
sealed class NetBuff
{
    const int DEFAULT_BUFF_LENGTH = 1024;

    byte[] _buff = new byte[DEFAULT_BUFF_LENGTH];
    int _length;

    public int GetLength() => _length;
    /// <summary>The received bytes stand at the start of this array; the rest is unused.</summary>
    public byte[] GetBuff() => _buff;
    public void ClearBuff() => _length = 0;

    public void AddBuff(ReadOnlySpan<byte> bytes)
    {
        if (_buff.Length < _length + bytes.Length) Array.Resize(ref _buff, _length + bytes.Length);
        bytes.CopyTo(_buff.AsSpan(_length));
        _length += bytes.Length;
    }

    public void DrainBuff(int count)
    {
        if (count > _length)
        {
            Log.Warn($"DrainBuff length error: want {count} real {_length}");
            count = _length;
        }
        _length -= count;
        Array.Copy(_buff, count, _buff, 0, _length);
    }
}

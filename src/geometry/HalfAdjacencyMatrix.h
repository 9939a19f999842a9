#pragma once
#include <algorithm>
#include <stdexcept>
#include <vector>

namespace geometry {

// Which pairs of n nodes are connected: one bit for each pair, whichever comes first.
class HalfAdjacencyMatrix {
 public:
    explicit HalfAdjacencyMatrix(int nodes = 0)
        : _nodes(nodes), _bits(size_t(nodes) * (nodes > 0 ? nodes - 1 : 0) / 2) {}

    void connect(int i, int j) { Set(i, j, true); }
    void disconnect(int i, int j) { Set(i, j, false); }
    bool isConnected(int i, int j) const { return i != j && _bits[Index(i, j)]; }
    int getNumEdges() const { return _edges; }

    // The pairs that only one of the two connects.
    HalfAdjacencyMatrix operator^(const HalfAdjacencyMatrix& other) const {
        if (other._nodes != _nodes)
            throw std::invalid_argument("HalfAdjacencyMatrix::operator^(): The two matrices MUST be of the same size!");
        HalfAdjacencyMatrix result(_nodes);
        for (size_t k = 0; k < _bits.size(); ++k) {
            result._bits[k] = _bits[k] != other._bits[k];
            result._edges += result._bits[k];
        }
        return result;
    }

 private:
    size_t Index(int i, int j) const {
        const int low = std::min(i, j), high = std::max(i, j);
        if (low < 0 || high >= _nodes || low == high) {
            throw std::out_of_range(
                "HalfAdjacencyMatrix::index(i,j): The two indices must both be smaller than the number of total nodes "
                "AND they must not be equal!");
        }
        return size_t(low) * (2 * _nodes - 3 - low) / 2 + high - 1;
    }
    void Set(int i, int j, bool connected) {
        const auto bit = _bits.begin() + Index(i, j);
        _edges += int(connected) - int(*bit);
        *bit = connected;
    }
    int _nodes, _edges = 0;
    std::vector<bool> _bits;
};

}  // namespace geometry
